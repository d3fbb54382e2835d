using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

public sealed partial class ParticleEmitter
{
    /// <summary>The width that is left of a fluttering particle seen from its edge.</summary>
    const float Edge = 0.12f;

    /// <summary>The pictures; each particle has one of them.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>Shows the pictures one after the other, so many a second, as of a coin that spins.</summary>
    public float FrameRate { get; set; }

    /// <summary>The size as a multiple of the sprite's own.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Multiplies the size through a particle's life, which runs from 0 to 1.</summary>
    public Curve? SizeCurve { get; set; }

    /// <summary>Multiplies the width alone, so that rays and rings can thin out instead of fading.</summary>
    public Curve? WidthCurve { get; set; }

    /// <summary>Points particles along their motion, and lengthens them by the way that they go in so many seconds.</summary>
    public float Stretch { get; set; }

    /// <summary>How often a second a particle turns over, like falling paper.</summary>
    public Vector2 Flutter { get; set; }

    /// <summary>How far a fluttering particle swings to each side.</summary>
    public float Sway { get; set; }

    /// <summary>
    /// Makes each particle a dyed ring: its size is the radius, its width the share of that which the band fills, and
    /// the picture runs outwards across the band.
    /// </summary>
    public bool IsRing { get; set; }

    /// <summary>
    /// Dyes grey pictures, each particle in the next of these colours: middle grey takes the colour, white stays white,
    /// black becomes a deep shade. Without colours, pictures are shown as they are.
    /// </summary>
    public Color[] Colors { get; set; } = [];

    /// <summary>The colour that dyed particles turn into, by way of the hues between.</summary>
    public Color? EndColor { get; set; }

    /// <summary>How far dyed particles add light instead of covering. Above 0.2 they pale on a light ground.</summary>
    public float Glow { get; set; }

    /// <summary>The shares of a particle's life in which it appears and vanishes. Solid things had better shrink.</summary>
    public Vector2 Fade { get; set; }

    /// <summary>Below a canvas, an emitter without an order of its own lies among the canvas's elements.</summary>
    protected internal override int EffectiveOrder => SortingOrder != 0 ? SortingOrder : Sorter?.SortingOrder ?? 0;

    protected internal override void Paint(Painter painter)
    {
        if (Count == 0)
            return;
        var toWorld = StaysBehind ? Matrix4x4.Identity : Place.ToWorld;
        var opacity = CanvasGroup.AlphaOf(Object);
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(_particles))
        {
            var share = particle.Age / particle.Life;
            var sprite = Sprites[(particle.Look + (int)(particle.Age * FrameRate)) % Sprites.Length];
            var width = WidthCurve?.At(share) ?? 1;
            var shape = ShapeOf(particle, sprite, IsRing ? 1 : width) * toWorld;
            var color = EndColor is { } end ? Color.MixHues(particle.Color, end, share) : particle.Color;
            color = color.WithAlpha(color.A * opacity * VisibilityAt(share));
            if (IsRing)
                painter.DrawRing(sprite, shape, 1 - width, new Dye(color, Glow));
            else if (Colors.Length > 0)
                painter.DrawDyed(sprite, shape, new Dye(color, Glow));
            else
                painter.Draw(sprite, shape, color, Material);
        }
    }

    /// <summary>Where a particle's picture lies, how it is turned, and how wide and long it is.</summary>
    Matrix4x4 ShapeOf(in Particle particle, Sprite sprite, float width)
    {
        var growth = SizeCurve?.At(particle.Age / particle.Life) ?? 1;
        var size = new Vector2(width, 1) * particle.Size * Unit * growth;
        var turn = particle.Turn * Angles.Degree;
        if (Stretch > 0)
        {
            size.Y += particle.Velocity.Length() * Stretch * growth / sprite.Area.Height;
            turn = MathF.Atan2(particle.Velocity.X, particle.Velocity.Y);
        }
        if (particle.Flutter != 0)
        {
            var facing = MathF.Cos(particle.Phase * MathF.Tau);
            size.X *= MathF.CopySign(MathF.Max(MathF.Abs(facing), Edge), facing);
        }
        var shape = Matrix4x4.CreateScale(size.X, size.Y, 1) * Matrix4x4.CreateRotationZ(-turn);
        shape.Translation = PositionOf(particle);
        return shape;
    }

    float VisibilityAt(float share)
    {
        var coming = Fade.X <= 0 ? 1 : share / Fade.X;
        var going = Fade.Y <= 0 ? 1 : (1 - share) / Fade.Y;
        return Math.Clamp(MathF.Min(coming, going), 0, 1);
    }
}
