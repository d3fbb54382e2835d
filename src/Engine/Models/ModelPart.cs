using System.Numerics;

namespace Engine;

/// <summary>One soft part of a model, on the object that moves it. The <see cref="ModelRenderer"/> above draws it.</summary>
public sealed class ModelPart : Component
{
    public ShapePart? Shape
    {
        get;
        set
        {
            field = value;
            if (value is not null)
                FromBall = BallOf(value);
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>The colour of the line around the part.</summary>
    public Color Ink { get; set; }

    /// <summary>Whether this is the part with the face. It shines like jelly and hides the roots of what grows on it.</summary>
    public bool IsMain { get; set; }

    /// <summary>Where the part's middle is, measured from the main part's, while nothing has moved.</summary>
    public Vector3 FromMain { get; set; }

    /// <summary>Whether it is worn on the head and covers some of it when seen from the front: a hat, a fringe.</summary>
    internal bool IsHeadwear => FromMain is { Y: > 0, Z: < 0 };

    /// <summary>Whether it lies across the top of the head, and so covers it from every side.</summary>
    internal bool IsHat =>
        IsHeadwear && new Vector2(FromMain.X, FromMain.Z).Length() < MathF.Min(Shape!.Size.X, Shape.Size.Z) * 0.75f;

    /// <summary>Takes the ball from which the part was formed to the object's own space.</summary>
    internal Matrix4x4 FromBall { get; private set; }

    internal static Matrix4x4 BallOf(ShapePart shape) =>
        Matrix4x4.CreateScale(shape.Size)
        * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(shape.Turn))
        * Matrix4x4.CreateTranslation(shape.Place);
}
