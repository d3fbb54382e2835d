using SkiaSharp;

namespace Studio.Pictures;

/// <summary>A picture that can be drawn, with its upper left corner at 0, 0. Several make a sheet.</summary>
public sealed record Sprite(string Name, int Width, int Height, Action<SKCanvas> Draw)
{
    /// <summary>What stays as it is when the sprite is stretched: so many pixels from each side.</summary>
    public SKRectI? Border { get; init; }

    /// <summary>The point that is put where the sprite is wanted, from 0, 0 at the lower left to 1, 1.</summary>
    public SKPoint? Pivot { get; init; }

    /// <inheritdoc cref="Engine.Sprite.Ink"/>
    public SKColor? Ink { get; init; }

    /// <inheritdoc cref="Engine.Sprite.Repeats"/>
    public bool Repeats { get; init; }

    /// <inheritdoc cref="Engine.Sprite.Overhang"/>
    public int Overhang { get; init; }

    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        Draw(canvas);
        return bitmap;
    }
}
