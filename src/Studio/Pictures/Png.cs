using SkiaSharp;

namespace Studio.Pictures;

public static class Png
{
    /// <summary>A PNG file, made at the speed that a build wants: the last tenth of size would take most of the time.</summary>
    public static byte[] ToPng(this SKBitmap bitmap)
    {
        using var all = bitmap.PeekPixels();
        // Without its alpha channel a picture is known to hide what lies below it.
        using var pixels = all.ComputeIsOpaque() ? all.WithAlphaType(SKAlphaType.Opaque) : all;
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 4))
            ?? throw new InvalidOperationException("The picture could not be written.");
        return data.ToArray();
    }
}
