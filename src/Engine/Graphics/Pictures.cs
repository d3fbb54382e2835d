using SkiaSharp;

namespace Engine;

/// <summary>Unpacks PNG and JPEG files as textures want them.</summary>
static class Pictures
{
    /// <summary>Graphics cards hold no larger pictures, and the number of bytes of much larger ones would overflow.</summary>
    const int LongestSide = 1 << 14;

    /// <summary>The form of a picture, or none if the bytes are none that can be shown.</summary>
    public static (int Width, int Height, bool IsOpaque)? FormOf(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec is { Info: { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } info }
            ? (info.Width, info.Height, info.IsOpaque)
            : null;
    }

    /// <summary>Fills the pixels of a picture whose size is known. A damaged one stays partly clear.</summary>
    public static unsafe void Unpack(byte[] file, int width, int height, byte[] pixels)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (
            codec is null
            || codec.Info.Width != width
            || codec.Info.Height != height
            || pixels.Length < info.BytesSize64
        )
            return;
        fixed (byte* start = pixels)
        {
            var result = codec.GetPixels(info, (nint)start);
            if (result != SKCodecResult.Success)
                Log.Warning($"a picture of {width} x {height} is damaged: {result}");
        }
    }
}
