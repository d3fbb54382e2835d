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
    const int Rings = 13;
    const int Sides = 28;

    readonly Dictionary<string, Matrix4x4> _bones = [];
    readonly HashSet<string> _onHead = [];

    /// <summary>How wide the outline is; small pictures need a wider one.</summary>
    public float Line { get; init; } = 0.03f;

    public Expression Expression { get; init; }

    /// <summary>How far the whole figure is turned to the side, in degrees.</summary>
    public float Yaw { get; init; }

    /// <summary>How bones are turned in the picture's plane, in degrees, clockwise.</summary>
    public IReadOnlyDictionary<string, float> Pose { get; init; } = new Dictionary<string, float>();

    /// <summary>Where bones are instead, when a motion has moved them.</summary>
    public Func<string, Matrix4x4>? Motion { get; init; }

    /// <summary>Leaves out all but the head, which is the whole body of those who are mostly head.</summary>
    public bool HeadOnly { get; init; }

    /// <summary>The size of what grows on the head.</summary>
    public float Growth { get; init; } = 1;

    IEnumerable<ShapePart> Shown =>
        HeadOnly ? design.Shape.Parts.Where(part => part == Body || _onHead.Contains(part.Bone)) : design.Shape.Parts;

    /// <summary>The part that has the face.</summary>
    ShapePart Body => design.Shape.Parts[design.Shape.Face.Part];

    public void Draw()
    {
        PlaceBones();
        // The face is painted on the body: arms are before it, and from behind it can't be seen.
        var bodyDepth = Project(Body, Body.Place).Z;
        var isSeen = Project(Body, Body.Place - new Vector3(0, 0, Body.Size.Z)).Z < bodyDepth;
        var faceDepth = isSeen ? MathF.BitDecrement(bodyDepth) : float.MaxValue;
        var layers = new List<(float Depth, Action Draw)> { (faceDepth, DrawFace) };
        foreach (var part in Shown.Where(part => !part.IsMarking))
            layers.Add((Project(part, part.Place).Z, () => DrawPart(part)));
        foreach (var (_, draw) in layers.OrderByDescending(layer => layer.Depth))
            draw();
    }

    /// <summary>The room that the figure takes, outline included.</summary>
    public SKRect Measure()
    {
        PlaceBones();
        var bounds = Shown
            .Where(part => !part.IsMarking)
            .Select(part => OutlineOf(part).Bounds)
            .Aggregate(SKRect.Union);
        bounds.Inflate(Line / 2, Line / 2);
        return bounds;
    }

    public SKRect MeasureBody()
    {
        PlaceBones();
        return OutlineOf(Body).Bounds;
    }

    void PlaceBones()
    {
        var face = design.Shape.Face.Bone;
        foreach (var bone in design.Shape.Bones)
        {
            var parent =
                bone.Parent == "" ? Matrix4x4.CreateRotationY(float.DegreesToRadians(Yaw)) : _bones[bone.Parent];
            var turn = Matrix4x4.CreateRotationZ(-float.DegreesToRadians(Pose.GetValueOrDefault(bone.Name)));
            if (bone.Parent == face)
                turn *= Matrix4x4.CreateScale(Growth);
            if (bone.Parent == face || bone.Name == face)
                _onHead.Add(bone.Name);
            _bones[bone.Name] = Motion?.Invoke(bone.Name) ?? turn * Matrix4x4.CreateTranslation(bone.Place) * parent;
        }
    }

    /// <summary>What a marking lies on: the last part before it on the same bone, or else the part with the face.</summary>
    ShapePart Under(ShapePart marking)
    {
        var before = design.Shape.Parts.TakeWhile(part => part != marking);
        return before.LastOrDefault(part => !part.IsMarking && part.Bone == marking.Bone) ?? Body;
    }

    /// <summary>From behind, a marking on the front can't be seen.</summary>
    bool IsBefore(ShapePart marking, ShapePart part) =>
        Project(marking, marking.Place).Z <= Project(part, part.Place).Z;

    Vector3 Project(ShapePart part, Vector3 point) => Vector3.Transform(point, _bones[part.Bone]);

    SKPath OutlineOf(ShapePart part)
    {
        var points = new List<Vector2>();
        for (var ring = 0; ring <= Rings; ring++)
        for (var side = 0; side < Sides; side++)
        {
            var point = Project(part, part.PointAt(2f * ring / Rings - 1, (float)side / Sides));
            points.Add(new Vector2(point.X, -point.Y));
        }
        return Hull.Around(points);
    }

    void DrawPart(ShapePart part)
    {
        using var outline = OutlineOf(part);
        var colour = Palette.Rgb(part.Colour);
        using var fill = Drawing.Fill(Round(outline.Bounds, colour));
        canvas.DrawPath(outline, fill);
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);
        foreach (
            var marking in design.Shape.Parts.Where(other =>
                other.IsMarking && Under(other) == part && IsBefore(other, part)
            )
        )
            DrawMarking(marking);
        if (part == Body)
            DrawShine(outline.Bounds);
        canvas.Restore();
        using var ink = Drawing.Pen(Palette.Rgb(part.Ink), Line);
        canvas.DrawPath(outline, ink);
    }

    void DrawMarking(ShapePart marking)
    {
        using var outline = OutlineOf(marking);
        using var fill = Drawing.Fill(Palette.Rgb(marking.Colour));
        canvas.DrawPath(outline, fill);
    }

    /// <summary>Light from the upper left, as on a ball of jelly.</summary>
    static SKShader Round(SKRect box, SKColor colour) =>
        SKShader.CreateRadialGradient(
            new SKPoint(box.Left + box.Width * 0.38f, box.Top + box.Height * 0.28f),
            MathF.Max(box.Width, box.Height) * 0.85f,
            [colour.Lighter(0.45f), colour, colour.Inked(0.14f)],
            [0, 0.55f, 1],
            SKShaderTileMode.Clamp
        );

    void DrawShine(SKRect box)
    {
        using var shine = Drawing.Pen(SKColors.White.Fade(0.75f), box.Width * 0.07f);
        var arc = SKRect.Create(
            box.Left + box.Width * 0.12f,
            box.Top + box.Height * 0.1f,
            box.Width * 0.76f,
            box.Height * 0.8f
        );
        canvas.DrawArc(arc, 208, 38, useCenter: false, shine);
        canvas.DrawArc(arc, 256, 0.1f, useCenter: false, shine);
    }

    void DrawFace()
    {
        var face = design.Shape.Face;
        var front = Body.FrontAt(face.Place.X, face.Place.Y) ?? Body.Place.Z;
        var middle = Vector3.Transform(new Vector3(face.Place, front), _bones[Body.Bone]);
        var right = Vector3.TransformNormal(Vector3.UnitX, _bones[face.Bone]) * face.Size.X / 100;
        var down = Vector3.TransformNormal(-Vector3.UnitY, _bones[face.Bone]) * face.Size.X / 100;
        canvas.Save();
        using var body = OutlineOf(Body);
        canvas.ClipPath(body, antialias: true);
        canvas.Concat(new SKMatrix(right.X, down.X, middle.X, -right.Y, -down.Y, -middle.Y, 0, 0, 1));
        new FacePainter(canvas, design.Face).Draw(Expression);
        canvas.Restore();
    }
}
