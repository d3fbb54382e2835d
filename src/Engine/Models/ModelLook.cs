using System.Numerics;

namespace Engine;

/// <summary>What all parts of one model share while it is painted.</summary>
/// <param name="HalfLine">Half the width of the lines, in units of the world.</param>
readonly record struct ModelLook(float HalfLine, Color Tint, float Hue)
{
    /// <summary>The values that all corners of a part's square share.</summary>
    public SolidVertex Of(ModelPart part, in BallView view) =>
        new()
        {
            Sight = view.Sight,
            Line = new Vector2(HalfLine) / view.Reach,
            Fullness = part.Shape!.Fullness,
            Taper = part.Shape.Taper,
            Color = (part.Color * Tint).Multiplied,
            Ink = (part.Ink * Tint).Multiplied,
            Effect = new Color32(
                (byte)((Hue - MathF.Floor(Hue)) * 256),
                (byte)((part.Host ?? part).IsMain ? 255 : 0),
                0,
                0
            ),
        };

    /// <summary>Makes the values of a part those of a mark upon it.</summary>
    public void Lay(ModelMark mark, in Matrix4x4 toMark, ref SolidVertex corner)
    {
        corner.ToMarkX = new Vector4(toMark.M11, toMark.M21, toMark.M31, toMark.M41);
        corner.ToMarkY = new Vector4(toMark.M12, toMark.M22, toMark.M32, toMark.M42);
        corner.MarkFullness = mark.Spot?.Fullness ?? 0;
        corner.MarkTaper = mark.Spot?.Taper ?? 0;
        corner.PictureCorner = mark.PictureCorner;
        corner.Effect = corner.Effect with { B = (byte)(mark.Side + 1) };
        corner.Color = (mark.Color * Tint).Multiplied;
    }
}
