using System.Numerics;

namespace Engine;

/// <summary>The picture that the player sees, in units that don't depend on the window.</summary>
public static class Screen
{
    /// <summary>All screen points are counted in this size, from the bottom left.</summary>
    public const float Width = 720;

    public const float Height = 1280;

    public static readonly Vector2 Size = new(Width, Height);

    /// <summary>How many pixels of the window one unit covers; the window tells. Text and pictures are as sharp as that.</summary>
    public static float Density { get; set; } = 1;
}
