namespace Engine;

/// <summary>A letter in a texture.</summary>
/// <param name="Place">Around the start of its baseline, in pixels.</param>
/// <param name="Texture">In fractions.</param>
readonly record struct Glyph(Rect Place, Rect Texture);
