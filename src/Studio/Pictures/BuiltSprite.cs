using SkiaSharp;

namespace Studio.Pictures;

/// <summary>A sprite as it lies in a built picture.</summary>
public sealed record BuiltSprite(string Sheet, string Name, SKRectI Place);
