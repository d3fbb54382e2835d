using System.Numerics;

namespace Engine;

/// <summary>Finds the pixels that a mark can cover, so that the card need not work out its whole part again.</summary>
static class MarkBounds
{
    /// <summary>A mark is cast along its own z. Below this, that runs too nearly along the part's front to bound it.</summary>
    const float MinSlope = 1e-3f;

    /// <summary>
    /// The rectangle in view, measured from the part's middle and within the part's own, around the mark's extent as it
    /// is cast through the side of the part on which it lies.
    /// </summary>
    /// <param name="toMark">Takes points of the part's ball to the mark.</param>
    public static Rect Of(ModelMark mark, in Matrix4x4 toMark, in BallView view, Rect part)
    {
        if (!Matrix4x4.Invert(toMark, out var toBall))
            return part;
        var cast = Vector3.TransformNormal(Vector3.UnitZ, toBall);
        if (MathF.Abs(cast.Z) < MinSlope * cast.Length())
            return part;
        var (front, back) = (mark.Side == MarkSide.Back ? 0 : -1, mark.Side == MarkSide.Front ? 0 : 1);
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var extent = mark.Extent;
        for (var i = 0; i < 8; i++)
        {
            var corner = extent.Corner + extent.Size * new Vector2(i & 1, i >> 1 & 1);
            var inBall = Vector3.Transform(new Vector3(corner, 0), toBall);
            inBall += cast * (((i < 4 ? front : back) - inBall.Z) / cast.Z);
            var seen = Vector3.TransformNormal(inBall, view.ToView).AsVector2();
            (least, most) = (Vector2.Min(least, seen), Vector2.Max(most, seen));
        }
        // The soft edge of a spot reaches a little over its extent.
        var margin = part.Size * 0.02f;
        least = Vector2.Max(least - margin, part.Corner);
        most = Vector2.Clamp(most + margin, least, Vector2.Max(least, part.Corner + part.Size));
        return new Rect(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }
}
