namespace Engine;

/// <summary>What makes two drawn letters the same.</summary>
/// <param name="Size">In pixels.</param>
/// <param name="Outline">How far the letter is fattened to all sides, in quarters of a pixel.</param>
readonly record struct GlyphKey(GlyphShape Shape, int Size, int Outline, bool Italic);
