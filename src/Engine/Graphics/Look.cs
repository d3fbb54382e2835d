using System.Numerics;

namespace Engine;

/// <summary>What a tint and a material make of the colours of a mesh.</summary>
readonly struct Look
{
    readonly Color32 _tint;
    readonly bool _isGlow;
    readonly bool _alphaShowsPicture;

    public Look(Color tint, Material? material)
    {
        if (material is null)
        {
            _tint = tint;
            return;
        }
        _tint = tint * material.Color;
        _isGlow = material.IsGlow;
        _alphaShowsPicture = material.AlphaShowsPicture;
        Offset = material.TextureOffset;
        var hue = material.HueOffset - MathF.Floor(material.HueOffset);
        Effect = new Color32((byte)(hue * 256), (byte)(Math.Clamp(material.Flatness, 0, 1) * 255), 0, 0);
    }

    public Vector2 Offset { get; }

    public Color32 Effect { get; init; }

    public bool HasEffects => _alphaShowsPicture || Effect != default;

    /// <summary>Gives a corner its colour and effect.</summary>
    public void Colour(Color32 own, ref CardVertex corner)
    {
        corner.Effect = Effect;
        if (_alphaShowsPicture)
        {
            corner.Effect = new Color32(Effect.R, (byte)(255 - own.A), 0, 0);
            own = own.A == 0 ? own with { A = 255 } : Twice(own);
        }
        if (_tint != new Color32(255, 255, 255))
            own = new Color32(
                Times(own.R, _tint.R),
                Times(own.G, _tint.G),
                Times(own.B, _tint.B),
                Times(own.A, _tint.A)
            );
        if (own.A != 255)
            own = new Color32(Times(own.R, own.A), Times(own.G, own.A), Times(own.B, own.A), own.A);
        corner.Color = _isGlow ? own with { A = 0 } : own;
    }

    /// <summary>
    /// Doubles a colour as far as its alpha shows the picture, so that middle grey leaves the picture unchanged and a
    /// vertex can brighten it too.
    /// </summary>
    static Color32 Twice(Color32 c)
    {
        return new Color32(Mixed(c.R), Mixed(c.G), Mixed(c.B));

        byte Mixed(byte channel) => (byte)Math.Min(255, channel + channel * c.A / 255);
    }

    static byte Times(byte a, byte b) => (byte)((a * b + 127) / 255);
}
