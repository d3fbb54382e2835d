using System.Numerics;

namespace Engine;

/// <summary>A segment of a letter's outline: a cubic Bézier curve from A to D with the control points B and C.</summary>
readonly record struct Stroke(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
{
    const int Steps = 8;

    public static Stroke Line(Vector2 from, Vector2 to) =>
        new(from, Vector2.Lerp(from, to, 1 / 3f), Vector2.Lerp(from, to, 2 / 3f), to);

    public static Stroke Bow(Vector2 from, Vector2 pull, Vector2 to) =>
        new(from, Vector2.Lerp(from, pull, 2 / 3f), Vector2.Lerp(to, pull, 2 / 3f), to);

    public float Length
    {
        get
        {
            var (length, last) = (0f, A);
            for (var i = 1; i <= Steps; i++)
            {
                var next = At((float)i / Steps);
                length += Vector2.Distance(last, next);
                last = next;
            }
            return length;
        }
    }

    /// <summary>The unit tangent at the start.</summary>
    public Vector2 StartTangent => Direction(B - A, C - A);

    /// <summary>The unit tangent at the end.</summary>
    public Vector2 EndTangent => Direction(D - C, D - B);

    /// <summary>The part between two shares of the whole.</summary>
    public Stroke Part(float from, float to)
    {
        var rest = Half(to, first: true);
        return to <= 0 ? rest : rest.Half(from / to, first: false);
    }

    Vector2 At(float t) => Half(t, first: true).D;

    Stroke Half(float t, bool first)
    {
        var (ab, bc, cd) = (Vector2.Lerp(A, B, t), Vector2.Lerp(B, C, t), Vector2.Lerp(C, D, t));
        var (abc, bcd) = (Vector2.Lerp(ab, bc, t), Vector2.Lerp(bc, cd, t));
        var middle = Vector2.Lerp(abc, bcd, t);
        return first ? new Stroke(A, ab, abc, middle) : new Stroke(middle, bcd, cd, D);
    }

    Vector2 Direction(Vector2 near, Vector2 far)
    {
        var way = near.LengthSquared() > 1e-6f ? near : far;
        way = way.LengthSquared() > 1e-6f ? way : D - A;
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }
}
