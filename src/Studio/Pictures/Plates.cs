/*
 * Draws the surfaces that captions and other things lie on. A recipe reads its line, works out a
 * Border from the numbers that also shape the drawing, and yields sprites whose delegates do the
 * painting. The border gives the widths at left, top, right and bottom that keep their size while
 * the middle stretches, so a change to a radius, rim or tail has to be carried over to it. DrawBar
 * builds on DrawGauge and needs its fill to come last.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>What things lie on. All of these stretch.</summary>
static class Plates
{
    /// <summary><c>plate NAME WIDTHxHEIGHT COLOUR [radius=] [rim=] [shadow=]</c></summary>
    public static IEnumerable<Sprite> DrawPlate(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var (radius, rim, shadow) = (line.Setting("radius", 40f), line.Setting("rim", 5f), line.Setting("shadow", 7f));
        // The rim's colour comes from the setting "edge", and is white if that is left out.
        var rimColour = line.Colour(line.Setting("edge", "white"));
        // Opposite borders must not meet, or nothing would be left to stretch. By default this is
        // 45, but at 60 by 60 it is 53 / 2 - 1 = 25.5, rounded up to 26, and 26 + 26 + 7 leaves
        // one row of the 60.
        var border = (int)Math.Ceiling(Math.Min(radius + rim, Math.Min(width, height - shadow) / 2f - 1));
        yield return new Sprite(name, width, height, canvas =>
        {
            var plate = new SKRect(rim, rim, width - rim, height - rim - shadow);
            var round = Math.Min(radius, Math.Min(plate.Width, plate.Height) / 2);
            // Half of the rim's stroke lies outside the plate, so the shadow grows by rim / 2 to
            // match the outer edge.
            if (shadow > 0)
                canvas.DrawRound(
                    Moved(SKRect.Inflate(plate, rim / 2, rim / 2), shadow),
                    round + rim / 2,
                    Drawing.Fill(Palette.Ink.Fade(0.2f))
                );
            canvas.DrawRound(plate, round, Drawing.Fill(colour));
            // Skia draws a stroke of width 0 as a hairline, so a plate without a rim has to skip
            // it.
            if (rim > 0)
                canvas.DrawRound(plate, round, Drawing.Pen(rimColour, rim));
        }) { Border = new SKRectI(border, border, border, border + (int)shadow) };
    }

    /// <summary><c>ribbon NAME WIDTHxHEIGHT COLOUR [text="..."]</c>: a title, with its text or for any.</summary>
    public static IEnumerable<Sprite> DrawRibbon(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var text = line.Setting("text");
        // Half the height covers a round end: at 80 the ribbon starts at 4 with a radius of 33, so
        // the curve is over at 37, within 40.
        var end = height / 2;
        yield return new Sprite(name, width, height, canvas =>
        {
            var ribbon = new SKRect(4, 4, width - 4, height - 10);
            var radius = ribbon.Height / 2;
            canvas.DrawRound(Moved(ribbon, 6), radius, Drawing.Fill(Palette.Ink.Fade(0.2f)));
            canvas.DrawRound(ribbon, radius, Drawing.Fill(Drawing.Downwards(ribbon, colour.Lighter(0.14f), colour)));
            canvas.DrawRound(ribbon, radius, Drawing.Pen(SKColors.White, 6));
            using var stitch = Drawing.Pen(SKColors.White.Fade(0.5f), 2.5f);
            stitch.PathEffect = SKPathEffect.CreateDash([9, 8], 0);
            // Box and radius shrink by the same 9, so the stitches run parallel to the edge.
            canvas.DrawRoundRect(SKRect.Inflate(ribbon, -9, -9), radius - 9, radius - 9, stitch);
            // The text keeps between the round ends. A ribbon with text gets no border, since
            // stretching would distort the letters.
            if (text != "")
                canvas.DrawCaption(
                    text,
                    SKRect.Inflate(ribbon, -radius, 0),
                    height * 0.46f,
                    SKColors.White,
                    colour.Inked(0.5f)
                );
        }) { Border = text == "" ? new SKRectI(end, end - 1, end, end - 1) : null };
    }

    /// <summary><c>balloon NAME WIDTHxHEIGHT COLOUR [tail=0.3]</c>: something said, its tail so far along the lower side.</summary>
    public static IEnumerable<Sprite> DrawBalloon(Line line, Easel easel)
    {
        const int tailHeight = 26;
        const int radius = 30;
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        // At a width of 300 the default puts the tail at 90. The left border is then 120, past the
        // tail's base, which ends at 108, so the tail keeps its shape when the balloon stretches.
        var x = width * line.Setting("tail", 0.3f);
        yield return new Sprite(name, width, height, canvas =>
        {
            // The space below holds the tail's 26 and the shadow's 5: the tip ends 8 above the
            // picture's lower edge, its shadow 3.
            var body = new SKRect(6, 4, width - 6, height - tailHeight - 8);
            using var round = new SKPathBuilder();
            round.AddRoundRect(new SKRoundRect(body, radius));
            // The invariant culture is needed because others write a decimal comma, which path
            // data takes for a separator. The base starts 4 above the body's lower side, so that
            // the two overlap.
            using var tail = SKPath.ParseSvgPathData(
                FormattableString.Invariant(
                    $"M{x - 20},{body.Bottom - 4} Q{x - 12},{body.Bottom + 16} {x - 24},{body.Bottom + tailHeight} Q{x + 10},{body.Bottom + 20} {x + 18},{body.Bottom - 4} Z"
                )
            );
            // One joined outline keeps the faint shadow from darkening twice where body and tail
            // overlap.
            using var shape = round.Detach().Op(tail, SKPathOp.Union);
            canvas.Save();
            canvas.Translate(0, 5);
            using (var shadow = Drawing.Fill(Palette.Ink.Fade(0.2f)))
                canvas.DrawPath(shape, shadow);
            canvas.Restore();
            using var fill = Drawing.Fill(colour);
            canvas.DrawPath(shape, fill);
        }) { Border = new SKRectI(Math.Max(radius + 6, (int)x + 30), radius + 6, radius + 6, radius + tailHeight + 12) };
    }

    /// <summary><c>gauge NAME WIDTHxHEIGHT COLOUR [to=COLOUR]</c>: the track, and NAME_fill to lie in it.</summary>
    public static IEnumerable<Sprite> DrawGauge(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var from = line.Colour();
        // SKColor's text is #aarrggbb, so [3..] drops the hash and the alpha: #ff40c0a0 becomes
        // #40c0a0. Without a second colour the fill thus has the same red, green and blue from end
        // to end.
        var to = line.Colour(line.Setting("to", from.ToString()[3..].Insert(0, "#")));
        // A height of 40 gives 20, 19, 20 and 19, which leaves two rows free to stretch.
        var border = new SKRectI(height / 2, height / 2 - 1, height / 2, height / 2 - 1);
        var box = new SKRect(1, 1, width - 1, height - 1);
        yield return new Sprite(name, width, height, DrawTrack) { Border = border };
        // DrawBar takes the last sprite, so the fill has to stay behind the track.
        yield return new Sprite(name + "_fill", width, height, DrawFill);

        void DrawTrack(SKCanvas canvas)
        {
            canvas.DrawRound(box, height / 2f, Drawing.Fill(SKColors.White));
            // DrawFill insets by the same 12% of the height, so a fill laid over a track of its
            // size meets the well exactly.
            var well = SKRect.Inflate(box, -height * 0.12f, -height * 0.12f);
            canvas.DrawRound(
                well,
                height / 2f,
                Drawing.Fill(Drawing.Downwards(well, Palette.Rgb(0xe3cfc8), Palette.Rgb(0xf3e6e0)))
            );
        }

        void DrawFill(SKCanvas canvas)
        {
            var well = SKRect.Inflate(box, -height * 0.12f, -height * 0.12f);
            var blend = SKShader.CreateLinearGradient(
                new SKPoint(0, 0),
                new SKPoint(width, 0),
                [from, to],
                SKShaderTileMode.Clamp
            );
            canvas.DrawRound(well, height / 2f, Drawing.Fill(blend));
            // At a height of 40 the gloss is 8 high, starts 4 below the well's top and keeps 10
            // from either end.
            var gloss = SKRect.Create(
                well.Left + height * 0.25f,
                well.Top + height * 0.1f,
                well.Width - height * 0.5f,
                height * 0.2f
            );
            canvas.DrawRound(gloss, height / 2f, Drawing.Fill(SKColors.White.Fade(0.5f)));
        }
    }

    /// <summary><c>bar NAME WIDTHxHEIGHT COLOUR [to=COLOUR]</c>: another fill for a gauge of that size.</summary>
    public static IEnumerable<Sprite> DrawBar(Line line, Easel easel)
    {
        // Last runs the whole gauge recipe, which reads the same words, and drops the track. Only
        // the name changes, from NAME_fill to NAME; border and drawing stay.
        var fill = DrawGauge(line, easel).Last();
        yield return fill with
        {
            Name = fill.Name[..^"_fill".Length],
        };
    }

    /// <summary>
    /// Top and bottom move together, so a shadow keeps the size of the box it is made from.
    /// </summary>
    static SKRect Moved(SKRect box, float down) => new(box.Left, box.Top + down, box.Right, box.Bottom + down);
}
