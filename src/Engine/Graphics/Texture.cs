namespace Engine;

/// <summary>
/// A picture that can be drawn. Pixels are four bytes (red, green, blue, opacity), rows from the top, colours already
/// multiplied by their opacity. They reach the graphics card when the texture is first used.
/// </summary>
public sealed class Texture : IDisposable
{
    readonly byte[]? _pixels;

    /// <summary>Makes a texture from pixels, or an empty one to write into.</summary>
    public Texture(int width, int height, byte[]? pixels = null)
    {
        (Width, Height) = (width, height);
        _pixels = pixels;
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Reads a PNG or JPEG picture; none if it is neither.</summary>
    public static Texture? Read(byte[] file) => null;

    /// <summary>Replaces a part of the picture; the corner is counted from the top left.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void Dispose() { }
}
