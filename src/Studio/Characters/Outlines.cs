using System.Numerics;
using Engine;
using SkiaSharp;

namespace Studio.Characters;

/// <summary>What a figure's parts and markings look like from the front, as paths on a canvas, whose y is down.</summary>
static class Outlines
{
    const int Rings = 16;
    const int Sides = 16;
    const int MarkingCorners = 64;

    /// <summary>The line around a part that is thinner by the inset on all sides.</summary>
    public static SKPath OfPart(ShapePart part, Matrix4x4 bone, float inset)
    {
        var inner = part with { Size = Vector3.Max(part.Size - new Vector3(inset), part.Size / 4) };
        var toView = inner.FromBall * bone;
        var ball = inner with { Place = Vector3.Zero, Size = Vector3.One, Turn = Vector3.Zero };
        var points = new List<Vector2>();
        for (var ring = 0; ring <= Rings; ring++)
        for (var side = 0; side < Sides; side++)
            points.Add(OnCanvas(ball.PointAt(2f * ring / Rings - 1, (float)side / Sides), toView));
        return Hull.Around(points);
    }

    /// <summary>The edge of a marking, cast on one side of its host.</summary>
    public static SKPath OfMarking(ShapePart marking, ShapePart host, MarkSide side, Matrix4x4 bone)
    {
        Matrix4x4.Invert(host.FromBall, out var toHost);
        using var path = new SKPathBuilder();
        for (var corner = 0; corner < MarkingCorners; corner++)
        {
            var share = (float)corner / MarkingCorners;
            var point = share < 0.5f ? marking.PointAt(4 * share - 1, 0) : marking.PointAt(3 - 4 * share, 0.5f);
            var inHost = Vector3.Transform(point with { Z = host.Place.Z }, toHost).AsVector2();
            var depth = host.Size.Z * MathF.Sqrt(MathF.Max(0, 1 - inHost.LengthSquared()));
            var at = OnCanvas(point with { Z = host.Place.Z + (int)side * depth }, bone);
            if (corner == 0)
                path.MoveTo(at.X, at.Y);
            else
                path.LineTo(at.X, at.Y);
        }
        path.Close();
        return path.Detach();
    }

    static Vector2 OnCanvas(Vector3 point, Matrix4x4 toView) =>
        Vector3.Transform(point, toView).AsVector2() * new Vector2(1, -1);
}
