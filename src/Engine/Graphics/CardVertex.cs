using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of something flat, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct CardVertex(Vector2 position, Vector2 uv, Color32 color, Color32 effect = default)
{
    /// <summary>The place on the screen from -1 to 1.</summary>
    public Vector2 Position = position;

    public Vector2 UV = uv;

    /// <summary>Multiplied by its opacity. Where the opacity is less than that, the colour adds light.</summary>
    public Color32 Color = color;

    /// <summary>Turn of the hue, flatness, and two that are free; for a dyed picture, its deep shade and opacity.</summary>
    public Color32 Effect = effect;
}
