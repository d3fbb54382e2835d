using System.Numerics;

namespace Engine;

/// <summary>The mesh of a radial fill: the sector that a hand has swept from its origin.</summary>
static class RoundMesh
{
    /// <summary>The corners of a square of half-size 1, clockwise from the top right, with their turns from the top.</summary>
    static readonly (float Turn, Vector2 Point)[] Corners =
    [
        (0.125f, new Vector2(1, 1)),
        (0.375f, new Vector2(1, -1)),
        (0.625f, new Vector2(-1, -1)),
        (0.875f, new Vector2(-1, 1)),
    ];

    /// <summary>The hand's first position by filling origin, in turns from the top: bottom, right, top, left.</summary>
    static readonly float[] Starts = [0.5f, 0.25f, 0, 0.75f];

    public static void Build(
        MeshData mesh,
        Rect place,
        Rect texture,
        Color32 color,
        float amount,
        int origin,
        bool clockwise
    )
    {
        if (amount <= 0)
            return;
        var start = Starts[origin] - (clockwise ? 0 : amount);
        var end = start + amount;
        var middle = Add(Vector2.Zero);
        var last = Add(OnEdge(start));
        for (var turn = -1; turn <= 1; turn++)
        {
            foreach (var corner in Corners)
            {
                if (turn + corner.Turn > start && turn + corner.Turn < end)
                    last = AddTriangle(corner.Point);
            }
        }
        AddTriangle(OnEdge(end));

        int AddTriangle(Vector2 point)
        {
            var next = Add(point);
            mesh.AddTriangle(middle, last, next);
            return next;
        }

        int Add(Vector2 point)
        {
            var share = (point + Vector2.One) / 2;
            return mesh.AddCorner(At(place, share), At(texture, share), color);
        }
    }

    /// <summary>Where a hand that has made so many turns from the top crosses the square's edge.</summary>
    static Vector2 OnEdge(float turns)
    {
        var (x, y) = MathF.SinCos(turns * MathF.Tau);
        return new Vector2(x, y) / MathF.Max(MathF.Abs(x), MathF.Abs(y));
    }

    static Vector2 At(Rect rect, Vector2 share) => new Vector2(rect.X, rect.Y) + rect.Size * share;
}
