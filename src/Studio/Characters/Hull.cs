using System.Numerics;
using SkiaSharp;

namespace Studio.Characters;

/// <summary>The line around a cloud of points, as a rubber band would lie.</summary>
static class Hull
{
    public static SKPath Around(IEnumerable<Vector2> cloud)
    {
        var points = cloud.OrderBy(p => p.X).ThenBy(p => p.Y).ToList();
        var corners = Half(points).Concat(Half(points.AsEnumerable().Reverse())).ToList();
        using var path = new SKPathBuilder();
        // Curves through the middles of the edges, with the corners as handles, hide that the line is made of points.
        var last = Middle(corners[^1], corners[0]);
        path.MoveTo(last.X, last.Y);
        for (var i = 0; i < corners.Count; i++)
        {
            var next = Middle(corners[i], corners[(i + 1) % corners.Count]);
            path.QuadTo(corners[i].X, corners[i].Y, next.X, next.Y);
        }
        path.Close();
        return path.Detach();
    }

    static IEnumerable<Vector2> Half(IEnumerable<Vector2> points)
    {
        var line = new List<Vector2>();
        foreach (var point in points)
        {
            while (line.Count > 1 && Cross(line[^2], line[^1], point) <= 1e-7f)
                line.RemoveAt(line.Count - 1);
            line.Add(point);
        }
        return line.SkipLast(1);
    }

    static Vector2 Middle(Vector2 a, Vector2 b) => (a + b) / 2;

    static float Cross(Vector2 from, Vector2 a, Vector2 b) =>
        (a.X - from.X) * (b.Y - from.Y) - (a.Y - from.Y) * (b.X - from.X);
}
