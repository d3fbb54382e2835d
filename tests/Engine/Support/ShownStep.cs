namespace Engine.Tests;

/// <summary>One step of a drawing, with the corners that it names.</summary>
sealed record ShownStep(DrawStep Step, Clip? Clip, Rect Extent, CardVertex[] Corners);
