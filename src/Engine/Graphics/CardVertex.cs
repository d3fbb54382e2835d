using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of something flat, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct CardVertex(Vector3 position, Vector2 uv, Color32 color, Color32 effect = default)
{
    /// <summary>The place on the screen from -1 to 1, to be divided by the third number.</summary>
    public Vector3 Position = position;

    public Vector2 UV = uv;

    /// <summary>Multiplied by its opacity. Where the opacity is less than that, the colour adds light.</summary>
    public Color32 Color = color;

    /// <summary>Turn of the hue, flatness, and two that are free; for a dyed picture, its deep shade and opacity.</summary>
    public Color32 Effect = effect;

    /// <summary>The place on the screen, and what to divide it by.</summary>
    internal readonly (Vector2 At, float Depth) OnView => (new Vector2(Position.X, Position.Y), Position.Z);
}
