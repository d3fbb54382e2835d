using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Rounds off the outer corners of letters, so that their strokes end softly. Inner corners and the thickness of the
/// strokes stay as they are.
/// </summary>
public sealed class SoftOutline
{
    /// <summary>How near to a corner's point the curve around it is drawn; this makes it a part of a circle.</summary>
    const float Bulge = 0.5523f;

    /// <summary>Turns less sharp than this (the sine of the angle) are no corners.</summary>
    const float MinTurn = 0.35f;

    readonly List<List<Stroke>> _contours = [];

    SoftOutline(SKPath path)
    {
        using var steps = path.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
            Take(verb, Array.ConvertAll(points, p => new Vector2(p.X, p.Y)));
    }

    /// <summary>The same letters with corners rounded by up to a radius.</summary>
    public static SKPath Of(SKPath path, float radius)
    {
        var outline = new SoftOutline(path);
        using var soft = new SKPathBuilder { FillType = path.FillType };
        // A font's outer contours all wind the same way; the sign of the area tells which.
        var sense = MathF.Sign(outline._contours.Sum(Area));
        foreach (var contour in outline._contours)
        {
            if (contour.Count > 1)
                Draw(contour, sense, radius, soft);
        }
        return soft.Detach();
    }

    void Take(SKPathVerb verb, Vector2[] p)
    {
        switch (verb)
        {
            case SKPathVerb.Move:
                _contours.Add([]);
                break;
            case SKPathVerb.Line:
                Add(Stroke.Line(p[0], p[1]));
                break;
            case SKPathVerb.Quad:
                Add(Stroke.Bow(p[0], p[1], p[2]));
                break;
            case SKPathVerb.Cubic:
                Add(new Stroke(p[0], p[1], p[2], p[3]));
                break;
            case SKPathVerb.Close when _contours[^1] is [var first, .., var last]:
                Add(Stroke.Line(last.D, first.A));
                break;
        }
    }

    void Add(Stroke stroke)
    {
        if (stroke.A != stroke.D)
            _contours[^1].Add(stroke);
    }

    /// <summary>Twice the area within a contour; below zero if it runs the other way round.</summary>
    static float Area(List<Stroke> contour) => contour.Sum(s => s.A.X * s.D.Y - s.D.X * s.A.Y);

    static void Draw(List<Stroke> contour, int sense, float radius, SKPathBuilder soft)
    {
        var lengths = contour.ConvertAll(stroke => stroke.Length);
        var cuts = new float[contour.Count];
        for (var i = 0; i < cuts.Length; i++)
        {
            var next = (i + 1) % cuts.Length;
            if (IsOuterCorner(contour[i], contour[next], sense))
                cuts[i] = MathF.Min(radius, MathF.Min(lengths[i], lengths[next]) / 2);
        }
        for (var i = 0; i < cuts.Length; i++)
        {
            var (cutBefore, next) = (cuts[(i + cuts.Length - 1) % cuts.Length], (i + 1) % cuts.Length);
            var part = contour[i].Part(cutBefore / lengths[i], 1 - cuts[i] / lengths[i]);
            if (i == 0)
                soft.MoveTo(part.A.X, part.A.Y);
            Draw(part, soft);
            if (cuts[i] > 0)
                Draw(Around(contour[i].D, part.D, contour[next].Part(cuts[i] / lengths[next], 1).A), soft);
        }
        soft.Close();
    }

    static bool IsOuterCorner(Stroke before, Stroke after, int sense)
    {
        var (arrival, setout) = (before.EndTangent, after.StartTangent);
        return (arrival.X * setout.Y - arrival.Y * setout.X) * sense > MinTurn;
    }

    static Stroke Around(Vector2 corner, Vector2 from, Vector2 to) =>
        new(from, Vector2.Lerp(from, corner, Bulge), Vector2.Lerp(to, corner, Bulge), to);

    static void Draw(Stroke stroke, SKPathBuilder soft) =>
        soft.CubicTo(stroke.B.X, stroke.B.Y, stroke.C.X, stroke.C.Y, stroke.D.X, stroke.D.Y);
}
