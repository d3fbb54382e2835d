using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>What things lie on and in. All of these stretch.</summary>
static class Plates
{
    /// <summary><c>plate NAME WIDTHxHEIGHT COLOUR [radius=] [rim=] [edge=COLOUR] [shadow=] [rays=yes]</c>. Without rim and shadow it is flat; with rays it shows off a thing, and should keep its size.</summary>
    public static IEnumerable<Sprite> DrawPlate(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var (radius, rim, shadow) = (line.Setting("radius", 40f), line.Setting("rim", 5f), line.Setting("shadow", 7f));
        var edge = line.Colour(line.Setting("edge", "white"));
        var hasRays = line.Setting("rays") != "";
        var aside = shadow * 0.4f;
        var box = new SKRect(aside, 0, width - aside, height - shadow);
        var shape = new SKRoundRect(box, MathF.Min(radius, MathF.Min(box.Width, box.Height) / 2));
        var border = (int)MathF.Ceiling(MathF.Min(radius + aside, MathF.Min(width, box.Height) / 2 - 1));
        yield return new Sprite(name, width, height, canvas =>
        {
            if (shadow > 0)
                canvas.DrawShadow(shape.Inset(1), drop: shadow * 0.55f, blur: shadow * 0.26f, opacity: 0.28f);
            if (rim > 0)
                DrawRimmed(canvas, shape, colour, edge, rim);
            else
                canvas.DrawRound(shape, Drawing.Fill(colour));
            if (hasRays)
                DrawRays(canvas, shape.Inset(rim + 1), TintOf(colour, edge));
        }) { Border = new SKRectI(border, border, border, border + (int)shadow), Ink = Candy.Of(TintOf(colour, edge)).Ink };
    }

    /// <summary><c>well NAME WIDTHxHEIGHT COLOUR [radius=] [edge=COLOUR]</c>: a hollow, for lists, fields and amounts.</summary>
    public static IEnumerable<Sprite> DrawWell(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var radius = line.Setting("radius", 26f);
        var edge = line.Colour(line.Setting("edge", "white"));
        var shape = new SKRoundRect(SKRect.Create(width, height), radius);
        var border = (int)MathF.Min(radius + 4, MathF.Min(width, height) / 2 - 1);
        yield return new Sprite(name, width, height, canvas =>
        {
            canvas.DrawRound(shape, Drawing.Fill(edge));
            canvas.DrawHollow(shape.Inset(MathF.Min(2.5f, radius / 8)), colour, depth: MathF.Min(5, radius / 4));
        }) { Border = new SKRectI(border, border, border, border) };
    }

    /// <summary>
    /// <c>balloon NAME WIDTHxHEIGHT COLOUR [tail=0.3] [edge=pink]</c>: something said, its tail so far along the lower side.
    /// With <c>loose=yes</c> the tail is a picture of its own, NAME_tail, to be put anywhere on the lower rim.
    /// </summary>
    public static IEnumerable<Sprite> DrawBalloon(Line line, Easel easel)
    {
        const int tailHeight = 26;
        const int radius = 30;
        const string tailData = "M-20,-4 Q-12,16 -24,26 Q10,20 18,-4";
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var x = width * line.Setting("tail", 0.3f);
        var candy = Candy.Of(line.Colour(line.Setting("edge", "pink")));
        var foot = colour.Mix(candy.Light, 0.14f);
        var isLoose = line.Setting("loose") == "yes";
        if (isLoose)
        {
            yield return new Sprite($"{name}_tail", 52, tailHeight + 12, canvas =>
            {
                canvas.Translate(28, 6);
                canvas.ClipRect(new SKRect(-28, -2, 24, tailHeight + 6));
                canvas.DrawShape(tailData, Drawing.Fill(foot));
                canvas.DrawShape(tailData, Drawing.Pen(candy.Body, 4));
            });
        }
        yield return new Sprite(name, width, height, canvas =>
        {
            var body = new SKRect(6, 4, width - 6, height - tailHeight - 10);
            using var round = new SKPathBuilder();
            round.AddRoundRect(new SKRoundRect(body, radius));
            using var tail = SKPath.ParseSvgPathData(isLoose ? "" : $"{tailData} Z");
            tail.Transform(SKMatrix.CreateTranslation(x, body.Bottom));
            using var shape = round.Detach().Op(tail, SKPathOp.Union);
            canvas.DrawLower(5, () => canvas.DrawShape(shape, Drawing.Fill(Palette.Shadow.Fade(0.3f)).Blurred(2)));
            canvas.DrawShape(shape, Drawing.Fill(Drawing.Downwards(body, colour, colour, foot)));
            canvas.DrawShape(shape, Drawing.Pen(candy.Body, 4));
        }) { Border = new SKRectI(Math.Max(radius + 6, (int)x + 30), radius + 6, radius + 6, radius + tailHeight + 12) };
    }

    /// <summary>A plate with a rim, which a darker line parts from the ground, and a face that darkens towards its foot.</summary>
    static void DrawRimmed(SKCanvas canvas, SKRoundRect shape, SKColor colour, SKColor edge, float rim)
    {
        var tint = TintOf(colour, edge);
        var face = shape.Inset(rim + 1);
        canvas.Save();
        // A clear plate is only its rim.
        if (colour.Alpha == 0)
            canvas.ClipRoundRect(face, SKClipOperation.Difference, antialias: true);
        canvas.DrawRound(shape, Drawing.Fill(Shades.Saturate(tint, 0.3f).Inked(0.24f)));
        var lit = Drawing.Downwards(shape.Rect, edge.Lighter(0.3f), Shades.Saturate(edge, 0.25f));
        canvas.DrawRound(shape.Inset(1.8f), Drawing.Fill(lit));
        canvas.Restore();
        if (colour.Alpha == 0)
            return;
        var isDark = colour.ContrastTo(SKColors.White) > 3;
        if (isDark)
            canvas.DrawHollow(face, colour, depth: 10);
        else
            canvas.DrawRound(
                face,
                Drawing.Fill(Drawing.Downwards(face.Rect, colour.Lighter(0.3f), colour, colour.Mix(tint, 0.2f)))
            );
    }

    static void DrawRays(SKCanvas canvas, SKRoundRect face, SKColor tint)
    {
        const int rays = 12;
        const float step = 360f / rays;
        var reach = SKRect.Inflate(face.Rect, face.Width * 0.25f, face.Height * 0.25f);
        canvas.DrawRound(
            face,
            Drawing.Fill(Drawing.Outwards(reach, SKColors.White, tint.Lighter(0.6f), tint.Lighter(0.2f)))
        );
        using var light = Drawing.Fill(SKColors.White.Fade(0.36f));
        canvas.DrawWithin(face, () =>
        {
            for (var ray = 0; ray < rays; ray++)
                canvas.DrawArc(reach, (ray - 0.25f) * step, step / 2, useCenter: true, light);
        });
        canvas.DrawRound(face, Drawing.Pen(SKColors.White, 2.5f));
    }

    /// <summary>The colour that a plate is known by: its rim's, or where that is white, its face's.</summary>
    static SKColor TintOf(SKColor colour, SKColor edge) =>
        edge != SKColors.White ? edge
        : colour.ContrastTo(SKColors.White) > 1.3f ? colour
        : Palette.Rgb(0xf5c49a);
}
