using SkiaSharp;

namespace Engine;

/// <summary>
/// A texture of white letters, each drawn when it is first needed. A full page gives way to a new one; labels hold on to
/// the page that they were built from.
/// </summary>
sealed class GlyphPage
{
    const int Side = 2048;
    const float Slant = -0.2f;

    readonly Dictionary<GlyphKey, Glyph> _glyphs = [];
    int _left;
    int _top;
    int _rowHeight;

    /// <summary>The page that new letters go to.</summary>
    public static GlyphPage Current { get; private set; } = new();

    public Texture Texture { get; } = new(Side, Side);

    /// <summary>Begins a new page.</summary>
    public static GlyphPage Turn() => Current = new GlyphPage();

    /// <summary>Looks a letter up, or draws it. False if there is no room left.</summary>
    public bool TryGet(GlyphKey key, out Glyph glyph)
    {
        if (_glyphs.TryGetValue(key, out glyph))
            return true;
        using var outline = OutlineOf(key);
        var bounds = SKRectI.Ceiling(SKRect.Inflate(outline.Bounds, 1, 1), outwards: true);
        if (!TakeRoom(bounds.Width, bounds.Height))
            return false;
        Draw(outline, bounds);
        glyph = new Glyph(
            new Rect(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height),
            new Rect(
                (float)_left / Side,
                1 - (float)(_top + bounds.Height) / Side,
                (float)bounds.Width / Side,
                (float)bounds.Height / Side
            )
        );
        _left += bounds.Width;
        return _glyphs.TryAdd(key, glyph);
    }

    static SKPath OutlineOf(GlyphKey key)
    {
        var matrix = SKMatrix.CreateScale(key.Size, key.Size);
        if (key.Italic)
            matrix = matrix.PreConcat(SKMatrix.CreateSkew(Slant, 0));
        var path = new SKPath();
        key.Shape.Outline!.Transform(matrix, path);
        if (key.Outline == 0)
            return path;
        using var plain = path;
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = key.Outline / 2f,
            StrokeJoin = SKStrokeJoin.Round,
        };
        return pen.GetFillPath(plain) ?? new SKPath(plain);
    }

    /// <summary>Finds the next free place, in rows from the top.</summary>
    bool TakeRoom(int width, int height)
    {
        if (_left + width > Side)
        {
            _top += _rowHeight;
            (_left, _rowHeight) = (0, 0);
        }
        _rowHeight = Math.Max(_rowHeight, height);
        return width <= Side && _top + height <= Side;
    }

    void Draw(SKPath outline, SKRectI bounds)
    {
        using var bitmap = new SKBitmap(bounds.Width, bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.DrawPath(outline, white);
        canvas.Flush();
        Texture.Write(_left, _top, bounds.Width, bounds.Height, bitmap.GetPixelSpan());
    }
}
