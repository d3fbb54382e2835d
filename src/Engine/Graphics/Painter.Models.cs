using System.Numerics;

namespace Engine;

public sealed partial class Painter
{
    /// <summary>Half the width of the line around a part, in units of the model.</summary>
    const float HalfLine = 0.0135f;

    /// <summary>What stands beside the main part is before it only if it is this much nearer, as a share of its depth.</summary>
    const float LeastLead = 0.55f;

    readonly List<(float Distance, ModelPart Part, BallView View)> _byDistance = [];

    /// <summary>Paints one model, the farthest parts first, each with what lies on it.</summary>
    internal void DrawModel(List<ModelPart> parts, List<ModelMark> marks, float scale, Color tint, float hue)
    {
        _byDistance.Clear();
        var main = parts.Find(static part => part.IsMain);
        var mainView = main is null ? default : ViewOf(main);
        foreach (var part in parts)
        {
            if (part is not { IsWorking: true, Shape: not null })
                continue;
            var view = ViewOf(part);
            // A part that is pressed flat for a moment has nothing to show.
            if (view.IsSolid)
                _byDistance.Add(
                    (part == main || main is null ? view.Middle.Z : DistanceOf(part, view, mainView, scale), part, view)
                );
        }
        _byDistance.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        var look = new ModelLook(HalfLine * MathF.Abs(scale), tint, hue);
        foreach (var (_, part, view) in _byDistance)
            DrawPart(part, view, marks, look);
    }

    BallView ViewOf(ModelPart part) => new(part.FromBall * part.Place.ToWorld * _toView);

    /// <summary>By what a part is sorted: it lies wholly before the main one or wholly behind it.</summary>
    static float DistanceOf(ModelPart part, in BallView view, in BallView main, float scale)
    {
        var lead = main.Depth * 100;
        // The pieces of a hat keep their order however the head turns.
        if (part.IsHat)
            return main.Middle.Z + part.FromMain.Z * MathF.Abs(scale) - lead;
        var isBefore = part.IsHeadwear ? IsOnNearSide(part, main) : StandsOut(view, main);
        return view.Middle.Z + (isBefore ? -lead : lead);
    }

    /// <summary>Only the head's turn to the side counts, so that a nod doesn't send a fringe behind it.</summary>
    static bool IsOnNearSide(ModelPart part, in BallView main) =>
        part.FromMain.X * main.Sight.X + part.FromMain.Z * main.Sight.Z < 0;

    /// <summary>
    /// An ear that grows out of the head is behind it, from whichever side it is seen; one that hangs over its cheek, or
    /// an arm before the belly, stands out.
    /// </summary>
    static bool StandsOut(in BallView part, in BallView main)
    {
        var fromMain = part.Middle - main.Middle;
        var inside = MathF.Max(0, 1 - main.OnDisc(new Vector2(fromMain.X, fromMain.Y)).LengthSquared());
        var surface = main.Depth * MathF.Max(MathF.Sqrt(inside), LeastLead);
        return fromMain.Z - 2.2f * part.Depth * inside * inside < -surface;
    }

    void DrawPart(ModelPart part, in BallView view, List<ModelMark> marks, in ModelLook look)
    {
        var corner = look.Of(part, view);
        // Swollen parts reach over the ball's outline towards its corners, and so does the line around them.
        var growth = 1 + 0.15f * (corner.Fullness - 2) + MathF.Max(0, -corner.Taper);
        var half = view.HalfSize * growth + new Vector2(look.HalfLine * 2);
        var bounds = new Rect(-half.X, -half.Y, 2 * half.X, 2 * half.Y);
        AddSquare(view, bounds, corner, Shading.Skin, 0);
        var toWorld = part.FromBall * part.Place.ToWorld;
        foreach (var mark in marks)
        {
            if (mark.Part != part || !mark.IsWorking || !Matrix4x4.Invert(mark.Place.ToWorld, out var fromWorld))
                continue;
            var toMark = toWorld * fromWorld * mark.ToMark;
            var covered = MarkBounds.Of(mark, toMark, view, bounds);
            look.Lay(mark, toMark, ref corner);
            if (mark.Spot is not null)
                AddSquare(view, covered, corner, Shading.Spot, 0);
            else if (mark.Material?.Texture is { IsDisposed: false } picture)
                AddSquare(view, covered, corner, Shading.Face, Display.IdOf(picture));
        }
    }

    /// <summary>Adds the square within which the card finds a part or mark, measured from the part's middle.</summary>
    void AddSquare(in BallView view, Rect bounds, SolidVertex corner, Shading shading, uint texture)
    {
        var page = _drawing.Solid.PageFor(4, 6);
        Continue(texture, shading, _drawing.Solid.Count - 1, page.IndexCount);
        var first = page.VertexCount;
        for (var i = 0; i < 4; i++)
        {
            var point = bounds.Corner + bounds.Size * new Vector2(i is 0 or 1 ? 0 : 1, i is 0 or 3 ? 0 : 1);
            var at = Vector4.Transform(view.Middle + new Vector3(point, 0), _projection);
            corner.Position = at;
            corner.Nearest = view.NearestAt(point);
            corner.OnDisc = view.OnDisc(point);
            page.Vertices[first + i] = corner;
        }
        // From the last to the first, since the corners here run with the clock.
        for (var i = Square.Length - 1; i >= 0; i--)
            page.Indices[page.IndexCount++] = (ushort)(first + Square[i]);
        page.VertexCount += 4;
        _step.IndexCount += 6;
    }
}
