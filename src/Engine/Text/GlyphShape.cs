using SkiaSharp;

namespace Engine;

/// <summary>The form of one character in one font, for letters one unit high; y grows downwards from the baseline.</summary>
sealed class GlyphShape(SKPath? outline, float width)
{
    public SKPath? Outline { get; } = outline;

    /// <summary>How far the next letter stands.</summary>
    public float Width { get; } = width;
}
