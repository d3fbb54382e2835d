using SkiaSharp;
using Studio.Pictures;

namespace Studio.Rooms;

/// <summary>The pixels of an area of a drawing, which know where in the drawing they lie.</summary>
sealed class Cutout : IDisposable
{
    /// <summary>From this opacity on a pixel can be seen at all.</summary>
    const byte Visible = 3;

    /// <summary>From this opacity on a pixel belongs to the thing itself, and not to its glow or shadow.</summary>
    public const byte Solid = 200;

    /// <summary>Keeps the thing itself and drops its glow.</summary>
    public static readonly SKColorFilter SolidOnly = KeepingAbove(opacity: 140);

    readonly SKBitmap _bitmap;
    readonly SKImage _image;

    public Cutout(SKRectI area, Action<SKCanvas> draw)
    {
        Area = area;
        _bitmap = new SKBitmap(area.Width, area.Height);
        using var canvas = new SKCanvas(_bitmap);
        canvas.Clear();
        canvas.Translate(-area.Left, -area.Top);
        draw(canvas);
        _bitmap.SetImmutable();
        _image = SKImage.FromBitmap(_bitmap);
    }

    public SKRectI Area { get; }

    public void Draw(SKCanvas canvas, SKPaint? paint = null) =>
        canvas.DrawImage(
            _image,
            Area.Left,
            Area.Top,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            paint
        );

    /// <summary>Draws copies all round, which makes the shape wider by so many pixels.</summary>
    public void DrawSpread(SKCanvas canvas, int width)
    {
        var steps = 4 + 2 * width;
        for (var step = 0; step < steps; step++)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / steps);
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(MathF.Round(cos * width), MathF.Round(sin * width));
            Draw(canvas);
        }
    }

    /// <summary>The shape of the thing itself, in one colour.</summary>
    public Cutout ToSilhouette(SKColor colour)
    {
        using var paint = new SKPaint { ColorFilter = SolidOnly };
        return new Cutout(Area, canvas =>
        {
            Draw(canvas, paint);
            canvas.DrawColor(colour, SKBlendMode.SrcIn);
        });
    }

    /// <summary>The smallest box around the pixels that are at least so opaque, from a row on; empty if there are none.</summary>
    public SKRectI BoundsOf(byte opacity, int? fromRow = null)
    {
        var pixels = _bitmap.GetPixelSpan();
        var (width, height) = (Area.Width, Area.Height);
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = Math.Max(0, fromRow - Area.Top ?? 0); y < height; y++)
        for (var x = 0; x < width; x++)
        {
            if (pixels[(y * width + x) * 4 + 3] >= opacity)
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), y + 1);
        }
        return right == 0
            ? SKRectI.Empty
            : SKRectI.Create(Area.Left + left, Area.Top + top, right - left, bottom - top);
    }

    /// <summary>A sprite of what can be seen, hung up by the drawing's origin; none if nothing can be seen.</summary>
    public Sprite? ToSprite(string name)
    {
        var box = BoundsOf(Visible);
        if (box.IsEmpty)
            return null;
        return new Sprite(name, box.Width, box.Height, canvas =>
        {
            canvas.Translate(-box.Left, -box.Top);
            Draw(canvas);
        }) { Pivot = new SKPoint(-box.Left / (float)box.Width, box.Bottom / (float)box.Height) };
    }

    public void Dispose()
    {
        _image.Dispose();
        _bitmap.Dispose();
    }

    static SKColorFilter KeepingAbove(int opacity)
    {
        var same = Enumerable.Range(0, 256).Select(value => (byte)value).ToArray();
        var steep = same.Select(alpha => (byte)Math.Clamp((alpha - opacity) * 3, 0, 255)).ToArray();
        return SKColorFilter.CreateTable(steep, same, same, same);
    }
}
