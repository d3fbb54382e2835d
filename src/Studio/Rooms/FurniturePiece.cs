using SkiaSharp;
using Studio.Building;
using Studio.Pictures;
using Studio.Rooms.Painting;

namespace Studio.Rooms;

/// <summary>A piece of furniture, painted from its drawing. All its measures are in the drawing's own pixels.</summary>
sealed class FurniturePiece : IDisposable
{
    public const string SharedParts = FurnitureNumber.Folder + "parts.svg";

    /// <summary>Glow, shadow and rim may reach so far beyond the area.</summary>
    const int Margin = 48;

    const int RimWidth = 7;

    /// <summary>Gaps between a piece's shapes up to this radius get no rim, which would show as white specks.</summary>
    const int GapRadius = 2;

    /// <summary>So many of a standing piece's lowest rows are what it stands on.</summary>
    const int FootHeight = 26;

    static readonly Dictionary<Footing, (SKPoint Offset, float Blur, float Opacity)> Shadows = new()
    {
        [Footing.Hangs] = (new SKPoint(5, 8), 4, 0.3f),
        [Footing.Stands] = (new SKPoint(7, 1), 5, 0.24f),
        [Footing.Lies] = (new SKPoint(2, 5), 2.5f, 0.36f),
    };

    readonly SvgElement _drawing;
    readonly SvgElement _shared;
    readonly Cutout _body;

    public FurniturePiece(JobContext context, FurnitureNumber number)
    {
        Number = number;
        Place = FurniturePlace.Of(context, number);
        _drawing = SvgElement.Read(context, number.Path);
        _shared = SvgElement.Read(context, SharedParts);
        var margin = Place.Footing == Footing.Fills ? 0 : Margin;
        _body = new Cutout(SKRectI.Inflate(Place.Area, margin, margin), PaintBody);
        Bounds = _body.BoundsOf(Cutout.Solid);
        if (Bounds.IsEmpty || !Place.Area.Contains(Bounds))
            throw _drawing.Wrong($"it takes {Describe(Bounds)}, but its place is {Describe(Place.Area)}");
        if (number.Slot == FurnitureNumber.Right && Attach is null)
            throw _drawing.Wrong("attach should say where the ornament stands");
    }

    public FurnitureNumber Number { get; }

    public FurniturePlace Place { get; }

    /// <summary>The box around the thing itself, without glow and shadow.</summary>
    public SKRectI Bounds { get; }

    /// <summary>Where an ornament stands on it.</summary>
    public SKPoint? Attach => _drawing.Point("attach");

    /// <summary>The middle of its clock's face, if it has one.</summary>
    public SKPoint? Clock => _drawing.Point("clock");

    /// <summary>Paints the thing itself anew, which is sharp at any size.</summary>
    public void PaintBody(SKCanvas canvas) => new SvgPainter(canvas, _drawing, _shared).Paint();

    /// <summary>Draws it as it is in the room, with its shadow.</summary>
    public void Draw(SKCanvas canvas)
    {
        if (Place.Footing == Footing.Stands)
            DrawContactShadow(canvas);
        if (Shadows.TryGetValue(Place.Footing, out var shadow))
        {
            var colour = ShapePainter.Shadow.Fade(shadow.Opacity);
            using var filter = SKImageFilter.CreateDropShadowOnly(
                shadow.Offset.X,
                shadow.Offset.Y,
                shadow.Blur,
                shadow.Blur,
                colour
            );
            using var paint = new SKPaint { ColorFilter = Cutout.SolidOnly, ImageFilter = filter };
            _body.Draw(canvas, paint);
        }
        _body.Draw(canvas);
    }

    public Cutout ToPicture() => new(_body.Area, Draw);

    /// <summary>A white band around the piece. What fills its area has one only where it ends: a wall in its window.</summary>
    public Cutout ToRim()
    {
        using var shape = _body.ToSilhouette(SKColors.White);
        using var grown = SKImageFilter.CreateDilate(GapRadius, GapRadius);
        using var withoutGaps = SKImageFilter.CreateErode(GapRadius, GapRadius, grown);
        using var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut, ImageFilter = withoutGaps };
        return new Cutout(_body.Area, canvas =>
        {
            shape.DrawSpread(canvas, RimWidth);
            shape.Draw(canvas, eraser);
        });
    }

    public void Dispose() => _body.Dispose();

    void DrawContactShadow(SKCanvas canvas)
    {
        var foot = _body.BoundsOf(Cutout.Solid, fromRow: Bounds.Bottom - FootHeight);
        var height = 3 + foot.Width * 0.05f;
        using var paint = ShapePainter.Blurred(ShapePainter.Shadow.Fade(0.4f), height * 0.3f);
        canvas.DrawOval(foot.MidX + height * 0.4f, -height * 0.25f, foot.Width * 0.54f, height, paint);
    }

    static string Describe(SKRectI box) => $"{box.Left},{box.Top}..{box.Right},{box.Bottom}";
}
