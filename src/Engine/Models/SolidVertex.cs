using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// One corner of the square on which the card works out a soft part, pixel by pixel. A part is a ball that was
/// stretched, swollen and turned; "in the ball" means before all that, where its surface is 1 from the middle.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct SolidVertex
{
    /// <summary>The place on the screen from -1 to 1.</summary>
    public Vector2 Position;

    /// <summary>Where the line of sight comes nearest to the ball's middle.</summary>
    public Vector3 Nearest;

    /// <summary>The direction of sight in the ball.</summary>
    public Vector3 Sight;

    /// <summary>Half the width of the line around the part, as a share of the ball to its sides and upwards.</summary>
    public Vector2 Line;

    public float Fullness;
    public float Taper;

    /// <summary>The corner's place on the disc that the viewer sees, for the light on it.</summary>
    public Vector2 OnDisc;

    /// <summary>Takes a point of the ball's surface to the marking or picture on it.</summary>
    public Vector4 ToMarkX;

    public Vector4 ToMarkY;

    /// <summary>The form of a spot.</summary>
    public float MarkFullness;

    public float MarkTaper;

    /// <summary>The lower left corner of the picture on its sheet.</summary>
    public Vector2 PictureCorner;

    public Color32 Color;
    public Color32 Ink;

    /// <summary>Turn of the hue, whether the part mirrors a window as jelly does, and a mark's side plus one.</summary>
    public Color32 Effect;
}
