using System.Numerics;

namespace Lumo;

/// <summary>A shade over the whole screen with an opening, through which alone touches go.</summary>
public sealed class Spotlight : Component
{
    /// <summary>Larger than the screen, since wide windows show more than that.</summary>
    static readonly Rect Covered = new(-500, -800, 1000, 1600);

    /// <summary>What lies to the left, to the right, below and above the opening.</summary>
    public SceneObject[] Shades { get; set; } = [];

    /// <summary>The opening's round corners.</summary>
    public SceneObject Hole { get; set; } = null!;

    /// <summary>Moves the opening.</summary>
    /// <param name="opening">In points from the middle of the screen. None closes it.</param>
    public void Light(Rect? opening)
    {
        Hole.Active = opening is not null;
        var (left, bottom) = Whole(opening?.Corner ?? Vector2.Zero);
        var (right, top) = Whole(opening is { } lit ? lit.Corner + lit.Size : Vector2.Zero);
        Cover(Hole, left, bottom, right, top);
        Cover(Shades[0], Covered.X, bottom, left, top);
        Cover(Shades[1], right, bottom, Covered.Right, top);
        Cover(Shades[2], Covered.X, Covered.Y, Covered.Right, bottom);
        Cover(Shades[3], Covered.X, top, Covered.Right, Covered.Top);
    }

    /// <summary>Between whole points the parts would leave a bright seam.</summary>
    static (float X, float Y) Whole(Vector2 point) =>
        (
            MathF.Round(Math.Clamp(point.X, Covered.X, Covered.Right)),
            MathF.Round(Math.Clamp(point.Y, Covered.Y, Covered.Top))
        );

    static void Cover(SceneObject part, float left, float bottom, float right, float top)
    {
        part.Place.AnchoredPosition = new Vector2(left + right, bottom + top) / 2;
        part.Place.Size = new Vector2(right - left, top - bottom);
    }
}
