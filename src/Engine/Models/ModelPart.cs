using System.Numerics;

namespace Engine;

/// <summary>A piece of a model, on the object that moves it. The <see cref="ModelRenderer"/> above draws it.</summary>
public sealed class ModelPart : Component
{
    /// <summary>Pictures on a face sheet, side by side and below each other.</summary>
    const int Columns = 4;
    const int Rows = 2;

    public ModelMesh? Mesh { get; set; }

    /// <summary>The picture on the surface, and where it is cut from.</summary>
    public Material? Material { get; set; }

    /// <summary>Which picture of a face sheet is seen, counted from the upper left; motions set it.</summary>
    public float Expression { get; set; }

    internal Vector2 PictureOffset
    {
        get
        {
            var (row, column) = Math.DivRem(Math.Clamp((int)Expression, 0, Columns * Rows - 1), Columns);
            return (Material?.TextureOffset ?? Vector2.Zero) + new Vector2((float)column / Columns, -(float)row / Rows);
        }
    }
}
