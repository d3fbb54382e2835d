using System.Numerics;

namespace Engine;

/// <summary>
/// Something that lies on a model's part: a spot of another colour, or the face. It moves with its own
/// object and follows the part's surface.
/// </summary>
public sealed class ModelMark : Component
{
    const int PicturesInRow = 4;
    const int Rows = 2;

    public ModelPart? Part { get; set; }

    /// <summary>The form of a spot.</summary>
    public ShapePart? Spot { get; set; }

    public MarkSide Side { get; set; } = MarkSide.Front;

    public Color Color { get; set; } = Color.White;

    /// <summary>Where a picture lies, seen from the front.</summary>
    public Rect Area { get; set; }

    /// <summary>Its texture is a sheet of 4 x 2 pictures, of which its offset chooses one.</summary>
    public Material? Material { get; set; }

    /// <summary>Another way to choose the picture, counted from the upper left, which motions can set.</summary>
    public int Expression { get; set; }

    /// <summary>The picture's lower left corner on the sheet.</summary>
    internal Vector2 PictureCorner
    {
        get
        {
            var (row, column) = Math.DivRem(Math.Clamp(Expression, 0, PicturesInRow * Rows - 1), PicturesInRow);
            var corner = new Vector2((float)column / PicturesInRow, 1 - (row + 1f) / Rows);
            return corner + (Material?.TextureOffset ?? Vector2.Zero);
        }
    }

    /// <summary>The rectangle that the mark fills, in the space that <see cref="ToMark"/> leads to.</summary>
    internal Rect Extent
    {
        get
        {
            if (Spot is null)
                return new Rect(0, 0, 1, 1);
            var half = 1 + MathF.Max(0, -Spot.Taper);
            return new Rect(-half, -1, 2 * half, 2);
        }
    }

    /// <summary>Takes points of the object's own space to the spot's ball or to fractions of the picture.</summary>
    internal Matrix4x4 ToMark
    {
        get
        {
            if (Spot is null)
                return Matrix4x4.CreateTranslation(-Area.X, -Area.Y, 0)
                    * Matrix4x4.CreateScale(1 / Area.Width, 1 / Area.Height, 1);
            Matrix4x4.Invert(Spot.FromBall, out var toBall);
            return toBall;
        }
    }
}
