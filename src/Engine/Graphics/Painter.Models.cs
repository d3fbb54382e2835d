using System.Numerics;

namespace Engine;

public sealed partial class Painter
{
    /// <summary>Half the width of the line around a part, in units of the model.</summary>
    const float HalfLine = 0.0135f;

    readonly List<(float Distance, ModelPart Part, BallView View)> _byDistance = [];
    readonly List<(ModelPart Part, BallView View)> _joined = [];

    /// <summary>Paints one model, the farthest parts first, each with what lies on it.</summary>
    internal void DrawModel(List<ModelPart> parts, List<ModelMark> marks, float scale, Color tint, float hue)
    {
        _byDistance.Clear();
        _joined.Clear();
        var main = parts.Find(static part => part.IsMain);
        var mainView = main is null ? default : ViewOf(main);
        foreach (var part in parts)
        {
            if (part is not { IsWorking: true, Shape: not null })
                continue;
            var view = ViewOf(part);
            // A part that is pressed flat for a moment has nothing to show.
            if (!view.IsSolid)
                continue;
            if (part.Host is not null)
                _joined.Add((part, view));
            else
                _byDistance.Add((main is null ? view.Middle.Z : part.Order.DistanceOf(view, mainView), part, view));
        }
        _byDistance.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        var look = new ModelLook(HalfLine * MathF.Abs(scale), tint, hue);
        foreach (var (_, part, view) in _byDistance)
            DrawPart(part, view, marks, look);
    }

    BallView ViewOf(ModelPart part) => new(part.FromBall * part.Place.ToWorld * _toView);

    /// <summary>
    /// What is joined to a part is drawn twice: outlined behind it, and then without a line over the lines between them.
    /// </summary>
    void DrawPart(ModelPart part, in BallView view, List<ModelMark> marks, in ModelLook look)
    {
        foreach (var (joined, joinedView) in _joined)
        {
            if (joined.Host == part)
                DrawSkin(joinedView, view, look.Of(joined, joinedView), look);
        }
        DrawSkin(view, view, look.Of(part, view), look);
        foreach (var (joined, joinedView) in _joined)
        {
            if (joined.Host != part)
                continue;
            DrawSkin(joinedView, view, look.Of(joined, joinedView) with { Ink = default }, look);
            DrawMarks(joined, joinedView, view, marks, look);
        }
        DrawMarks(part, view, view, marks, look);
    }

    void DrawSkin(in BallView view, in BallView lit, in SolidVertex corner, in ModelLook look) =>
        AddSquare(view, lit, BoundsOf(view, corner, look), corner, Shading.Skin, 0);

    /// <summary>Swollen parts reach over the ball's outline towards its corners, and so does the line around them.</summary>
    static Rect BoundsOf(in BallView view, in SolidVertex corner, in ModelLook look)
    {
        var growth = 1 + 0.15f * MathF.Max(0, corner.Fullness - 2) + MathF.Max(0, -corner.Taper);
        var half = view.HalfSize * growth + new Vector2(look.HalfLine * 2);
        return new Rect(-half.X, -half.Y, 2 * half.X, 2 * half.Y);
    }

    void DrawMarks(ModelPart part, in BallView view, in BallView lit, List<ModelMark> marks, in ModelLook look)
    {
        var corner = look.Of(part, view);
        var bounds = BoundsOf(view, corner, look);
        var toWorld = part.FromBall * part.Place.ToWorld;
        foreach (var mark in marks)
        {
            if (mark.Part != part || !mark.IsWorking || !Matrix4x4.Invert(mark.Place.ToWorld, out var fromWorld))
                continue;
            var toMark = toWorld * fromWorld * mark.ToMark;
            var covered = MarkBounds.Of(mark, toMark, view, bounds);
            look.Lay(mark, toMark, ref corner);
            if (mark.Spot is not null)
                AddSquare(view, lit, covered, corner, Shading.Spot, 0);
            else if (mark.Material?.Texture is { IsDisposed: false } picture)
                AddSquare(view, lit, covered, corner, Shading.Face, Display.IdOf(picture));
        }
    }

    /// <summary>Adds the square within which the card finds a part or mark, measured from the part's middle.</summary>
    /// <param name="lit">The ball whose light it shows: its own, or its host's.</param>
    void AddSquare(in BallView view, in BallView lit, Rect bounds, SolidVertex corner, Shading shading, uint texture)
    {
        var page = _drawing.Solid.PageFor(4, 6);
        Continue(texture, shading, _drawing.Solid.Count - 1, page.IndexCount);
        var corners = page.Vertices.AsSpan(page.VertexCount, 4);
        for (var i = 0; i < corners.Length; i++)
        {
            var point = bounds.Corner + bounds.Size * new Vector2(i is 0 or 1 ? 0 : 1, i is 0 or 3 ? 0 : 1);
            corner.Position = OnCard(Vector4.Transform(view.Middle + new Vector3(point, 0), _projection));
            corner.Nearest = view.NearestAt(point);
            corner.OnDisc = lit.OnDisc(point + (view.Middle - lit.Middle).AsVector2());
            corners[i] = corner;
        }
        JoinCorners(page, clockwise: true);
    }
}
