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
                FromBall = value.FromBall;
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>The colour of the line around the part.</summary>
    public Color Ink { get; set; }

    /// <summary>Whether this is the part with the face. It shines like jelly and hides the roots of what grows on it.</summary>
    public bool IsMain { get; set; }

    public PartOrder Order { get; set; }

    /// <summary>The part that this one grows out of, and is drawn with.</summary>
    public ModelPart? Host { get; set; }

    /// <summary>Takes the ball from which the part was formed to the object's own space.</summary>
    internal Matrix4x4 FromBall { get; private set; }
}
