using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct CardVertex
{
    /// <summary>
    /// The place on the screen, with x and y from -1 to 1 once divided by w. Depth z, from -1 to 1, only counts among
    /// the parts of models.
    /// </summary>
    public Vector4 Position;

    public Vector2 UV;

    /// <summary>Multiplied by its opacity. Where the opacity is less than that, the colour adds light.</summary>
    public Color32 Color;

    /// <summary>
    /// Turn of the hue and flatness, for flat things. For solid ones the hue, whether it shines, and the x and y of the
    /// direction in which the surface looks, with 128 for 0; no direction stands for a surface that light doesn't change.
    /// </summary>
    public Color32 Effect;
}
