using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite in the world, 100 pixels a unit, hung up by its pivot.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    public override string? FindFlaw() => Sprite is null && Color.A > 0 ? "has no picture" : null;

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is null || Color.A <= 0)
            return;
        if (FlipX || FlipY)
            painter.Draw(
                Sprite,
                Matrix4x4.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1, 1) * Place.ToWorld,
                Color,
                Material
            );
        else
            painter.Draw(Sprite, Place.ToWorld, Color, Material);
    }
}
