using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct CardVertex
{
    /// <summary>The place on the screen, with x and y from -1 to 1 once divided by w.</summary>
    public Vector4 Position;

    public Vector2 UV;

    /// <summary>Multiplied by its opacity. Where the opacity is less than that, the colour adds light.</summary>
    public Color32 Color;

    /// <summary>Turn of the hue, flatness, and two that are free.</summary>
    public Color32 Effect;
}
