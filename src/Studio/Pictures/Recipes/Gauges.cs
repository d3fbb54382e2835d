using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Bars of striped candy in a dark groove.</summary>
static class Gauges
{
    static readonly SKColor Groove = Palette.Rgb(0x74497c);

    /// <summary><c>gauge NAME WIDTHxHEIGHT COLOUR [to=COLOUR]</c>: the track, which stretches, and NAME_fill to lie in it.</summary>
    public static IEnumerable<Sprite> DrawGauge(Line line, Easel easel)
    {
        var bar = DrawBar(line, easel).Single();
        var half = bar.Height / 2;
        var track = TrackOf(bar.Width, bar.Height);
        yield return bar with
        {
            Draw = canvas => canvas.DrawHollow(canvas.DrawRim(track, Groove, UnitOf(bar.Height)), Groove, half * 0.25f),
            Border = new SKRectI(half, half - 1, half, half - 1),
            Ink = Groove.Inked(),
        };
        yield return bar with
        {
            Name = bar.Name + "_fill",
        };
    }

    /// <summary><c>bar NAME WIDTHxHEIGHT COLOUR [to=COLOUR]</c>: another fill for a gauge of that size.</summary>
    public static IEnumerable<Sprite> DrawBar(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var from = line.Colour();
        var to = line.Setting("to") is { Length: > 0 } word ? line.Colour(word) : from;
        var bar = TrackOf(width, height).Inset(6.2f * UnitOf(height));
        yield return new Sprite(name, width, height, canvas => DrawFill(canvas, bar, from, to));
    }

    static float UnitOf(int height) => Math.Clamp(height / 56f, 0.45f, 0.9f);

    static SKRoundRect TrackOf(int width, int height) => new(SKRect.Create(width, height), height / 2f);

    static void DrawFill(SKCanvas canvas, SKRoundRect bar, SKColor from, SKColor to)
    {
        var (box, white) = (bar.Rect, SKColors.White);
        SKColor[] colours = [Shades.Saturate(from, 0.55f), Shades.Saturate(to, 0.55f)];
        var blend = SKShader.CreateLinearGradient(
            new SKPoint(box.Left, 0),
            new SKPoint(box.Right, 0),
            colours,
            SKShaderTileMode.Clamp
        );
        canvas.DrawRound(bar, Drawing.Fill(blend));
        canvas.DrawWithin(bar, () =>
        {
            using var stripe = Drawing.Pen(white.Fade(0.2f), box.Height * 0.42f);
            for (var x = box.Left; x < box.Right + box.Height; x += box.Height * 1.1f)
                canvas.DrawLine(x, box.Top, x - box.Height * 0.7f, box.Bottom, stripe);
        });
        var shade = to.Inked(0.4f);
        canvas.DrawRound(bar, Drawing.Fill(Drawing.Downwards(box, shade.Fade(0), shade.Fade(0), shade.Fade(0.4f))));
        var gloss = SKRect.Create(
            box.Left + box.Height * 0.35f,
            box.Top + box.Height * 0.13f,
            box.Width - box.Height * 0.7f,
            box.Height * 0.26f
        );
        canvas.DrawRound(
            gloss,
            gloss.Height / 2,
            Drawing.Fill(Drawing.Downwards(gloss, white.Fade(0.8f), white.Fade(0.35f)))
        );
    }
}
