using System.Numerics;
using Engine;
using SkiaSharp;
using Studio.Pictures;
using Drawing = Studio.Pictures.Drawing;

namespace Studio.Characters;

/// <summary>
/// Draws a character flat, from the same figure that the game shows as a model: each part's outline, filled and inked.
/// The figure's origin, between its feet, is at 0, 0 and a unit is a unit.
/// </summary>
public sealed class CharacterPainter(SKCanvas canvas, CharacterDesign design)
{
    readonly CharacterShape _shape = design.Shape;
    readonly Dictionary<string, Matrix4x4> _bones = [];
    readonly HashSet<string> _onHead = [];

    /// <summary>How wide the outline is; small pictures need a wider one.</summary>
    public float Line { get; init; } = 0.027f;

    public Expression Expression { get; init; }

    /// <summary>How far the whole figure is turned to the side, in degrees.</summary>
    public float Yaw { get; init; }

    /// <summary>How bones are turned in the picture's plane, in degrees, clockwise.</summary>
    public IReadOnlyDictionary<string, float> Pose { get; init; } = new Dictionary<string, float>();

    /// <summary>Where bones are instead, when a motion has moved them.</summary>
    public Func<string, Matrix4x4>? Motion { get; init; }

    /// <summary>Leaves out all but the head, which is the whole body of those who are mostly head.</summary>
    public bool HeadOnly { get; init; }

    /// <summary>Leaves out all but the face, or the face alone, for pictures that are laid over each other.</summary>
    public FigureLayer Layer { get; init; }

    /// <summary>The size of what grows on the head.</summary>
    public float Growth { get; init; } = 1;

    /// <summary>The numbers of the parts that have an outline of their own.</summary>
    IEnumerable<int> Outlined =>
        Enumerable
            .Range(0, _shape.Parts.Count)
            .Where(number => _shape.Parts[number].Host is null && (number == _shape.Face.Part || IsShown(number)));

    public void Draw()
    {
        PlaceBones();
        var main = ViewOf(_shape.Main);
        float DistanceOf(int number) => new PartOrder(_shape, number).DistanceOf(ViewOf(_shape.Parts[number]), main);
        if (Layer == FigureLayer.Face)
            DrawFace();
        else
            foreach (var number in Outlined.OrderByDescending(DistanceOf))
                DrawPart(number);
    }

    /// <summary>Draws the whole figure's shape in one colour, grown by a margin.</summary>
    public void DrawSilhouette(SKColor colour, float margin)
    {
        PlaceBones();
        using var paint = Drawing.Pen(colour, 2 * (Line + margin));
        paint.Style = SKPaintStyle.StrokeAndFill;
        foreach (var number in Outlined.SelectMany(WithJoined))
        {
            using var outline = OutlineOf(number);
            canvas.DrawPath(outline, paint);
        }
    }

    /// <summary>The room that the figure takes, outline included.</summary>
    public SKRect Measure()
    {
        PlaceBones();
        return Outlined.SelectMany(WithJoined).Select(BoundsOf).Aggregate(SKRect.Union);
    }

    /// <summary>The room that the part with the face takes.</summary>
    public SKRect MeasureBody()
    {
        PlaceBones();
        return BoundsOf(_shape.Face.Part);
    }

    void PlaceBones()
    {
        var face = _shape.Face.Bone;
        foreach (var bone in _shape.Bones)
        {
            var parent =
                bone.Parent == "" ? Matrix4x4.CreateRotationY(float.DegreesToRadians(Yaw)) : _bones[bone.Parent];
            var turn = Matrix4x4.CreateRotationZ(-float.DegreesToRadians(Pose.GetValueOrDefault(bone.Name)));
            if (bone.Parent == face)
                turn *= Matrix4x4.CreateScale(Growth);
            if (bone.Name == face || _onHead.Contains(bone.Parent))
                _onHead.Add(bone.Name);
            _bones[bone.Name] = Motion?.Invoke(bone.Name) ?? turn * Matrix4x4.CreateTranslation(bone.Place) * parent;
        }
    }

    bool IsShown(int number) => !HeadOnly || _onHead.Contains(_shape.Parts[number].Bone);

    IEnumerable<int> Upon(int host, PartKind kind) =>
        _shape.Parts.Index().Where(at => at.Item.Host == host && at.Item.Kind == kind).Select(at => at.Index);

    IEnumerable<int> WithJoined(int host) => Upon(host, PartKind.Joined).Where(IsShown).Append(host);

    BallView ViewOf(ShapePart part) => new(part.FromBall * _bones[part.Bone]);

    /// <summary>The inner edge of a part's outline.</summary>
    SKPath OutlineOf(int number) => Outlines.OfPart(_shape.Parts[number], _bones[_shape.Parts[number].Bone], Line / 2);

    SKRect BoundsOf(int number)
    {
        using var outline = OutlineOf(number);
        return SKRect.Inflate(outline.Bounds, Line, Line);
    }

    void DrawPart(int number)
    {
        var part = _shape.Parts[number];
        var pieces = WithJoined(number).Select(piece => (Number: piece, Outline: OutlineOf(piece))).ToList();
        using var ink = Drawing.Pen(Palette.Rgb(part.Ink), 2 * Line);
        foreach (var (_, outline) in pieces)
            canvas.DrawPath(outline, ink);
        var light = new PartLight(pieces[^1].Outline.Bounds);
        using var skin = Drawing.Fill(light.On(Palette.Rgb(part.Colour)));
        foreach (var (_, outline) in pieces)
            canvas.DrawPath(outline, skin);
        foreach (var (piece, outline) in pieces)
        {
            canvas.Save();
            canvas.ClipPath(outline, antialias: true);
            foreach (var marking in Upon(piece, PartKind.Marking))
                DrawMarking(_shape.Parts[marking], _shape.Parts[piece], light);
            if (piece == _shape.Face.Part)
            {
                light.DrawShine(canvas);
                if (Layer != FigureLayer.Body)
                    DrawFace();
            }
            canvas.Restore();
            outline.Dispose();
        }
    }

    MarkSide SideSeenOf(ShapePart part) =>
        Vector3.TransformNormal(Vector3.UnitZ, _bones[part.Bone]).Z >= 0 ? MarkSide.Front : MarkSide.Back;

    void DrawMarking(ShapePart marking, ShapePart host, PartLight light)
    {
        var (side, seen) = (_shape.SideOf(marking), SideSeenOf(host));
        if (side != seen && side != MarkSide.Around)
            return;
        using var outline = Outlines.OfMarking(marking, host, seen, _bones[host.Bone]);
        using var fill = Drawing.Fill(light.On(Palette.Rgb(marking.Colour)));
        canvas.DrawPath(outline, fill);
    }

    void DrawFace()
    {
        var (face, body) = (_shape.Face, _shape.Main);
        if (SideSeenOf(body) == MarkSide.Back)
            return;
        // The face is flat here, so it lies where the eyes would, and not on the very front.
        var front = body.FrontAt(face.Place.X + face.Size.X / 5, face.Place.Y) ?? body.Place.Z;
        var middle = Vector3.Transform(new Vector3(face.Place, front), _bones[body.Bone]);
        var right = Vector3.TransformNormal(Vector3.UnitX, _bones[face.Bone]) * face.Size.X / 100;
        var down = Vector3.TransformNormal(-Vector3.UnitY, _bones[face.Bone]) * face.Size.X / 100;
        canvas.Concat(new SKMatrix(right.X, down.X, middle.X, -right.Y, -down.Y, -middle.Y, 0, 0, 1));
        new FacePainter(canvas, design.Face).Draw(Expression);
    }
}
