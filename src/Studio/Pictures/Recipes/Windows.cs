/*
 * Draws a dialog's window as a single sprite with fixed edges around a square tile that repeats.
 * The callback paints the shadow, the frame, the patterned paper inside it and then the scalloped
 * band over the top. Whatever crosses the tile's edges must match on the opposite side, so the
 * pattern, the scallops and the stripes all have steps that divide Tile evenly. The constants
 * depend on each other: a change to one may move a corner or the band into the repeating middle.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// <c>window NAME COLOUR [band=40]</c>: a dialog's window of any size, with a frame, a scalloped band along its top, a
/// faint pattern and a shadow around it. All is one picture whose middle repeats, so it costs one layer of pixels.
/// </summary>
static class Windows
{
    /// <summary>In pixels: how far the shadow reaches, the side of what repeats, and what stays at each side of that.</summary>
    const int Overhang = 20;
    const int Tile = 96;
    const int Side = Overhang + 60;
    /// <summary>
    /// With the default band of 40 the scallops end at 20 + 40 - 5 + 17 = 72, and their shadow lies
    /// 8 lower, still above 104. A much taller band would reach into the tile and be repeated with
    /// it.
    /// </summary>
    const int Top = Overhang + 84;

    const float Radius = 52;
    const float Rim = 6;
    const float Frame = 9;
    /// <summary>
    /// Three scallops fill one tile of 96, so each is 32 wide and the row goes on unbroken where
    /// tiles meet.
    /// </summary>
    const float Scallop = Tile / 3f;

    static readonly SKColor Paper = Palette.Rgb(0xfff9ee);

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var candy = Candy.Of(line.Colour());
        var band = line.Setting("band", 40f);
        var (width, height) = (Side + Tile + Side, Top + Tile + Side);
        var shape = new SKRoundRect(SKRect.Inflate(SKRect.Create(width, height), -Overhang, -Overhang), Radius);
        yield return new Sprite(name, width, height, canvas =>
        {
            canvas.DrawShadow(shape, drop: 7, blur: 6, opacity: 0.55f);
            var paper = DrawFrame(canvas, shape, candy);
            canvas.DrawWithin(paper, () => DrawPaper(canvas, paper, candy));
            // A band of 0 gives a plain window, which goes without the glint too.
            if (band == 0)
                return;
            canvas.DrawWithin(shape.Inset(Rim), () =>
                DrawBand(canvas, shape.Rect with { Bottom = Overhang + band }, candy)
            );
            canvas.DrawGlint(shape.Inset(4), unit: 1.1f);
        })
        {
            Border = new SKRectI(Side, Top, Side, Side),
            Repeats = true,
            Overhang = Overhang,
            Ink = candy.Ink,
        };
    }

    /// <summary>Nothing in it blends downwards, which would show as stripes when the middle repeats.</summary>
    static SKRoundRect DrawFrame(SKCanvas canvas, SKRoundRect shape, Candy candy)
    {
        // Each fill covers the middle of the one before, so only rings remain: the edge's colour
        // for 2.5, white up to 6, then the body, and a dark line of 1.5 just outside the paper.
        // The paper begins 6 + 9 = 15 inside the shape.
        canvas.DrawRound(shape, Drawing.Fill(candy.Edge));
        canvas.DrawRound(shape.Inset(2.5f), Drawing.Fill(SKColors.White));
        var frame = shape.Inset(Rim);
        canvas.DrawRound(frame, Drawing.Fill(candy.Body));
        canvas.DrawRound(frame.Inset(3.5f), Drawing.Pen(candy.Light, 3).Blurred(1.2f));
        canvas.DrawRound(frame.Inset(Frame - 1.5f), Drawing.Fill(candy.Deep));
        return frame.Inset(Frame);
    }

    static void DrawPaper(SKCanvas canvas, SKRoundRect paper, Candy candy)
    {
        canvas.DrawRound(paper, Drawing.Fill(Paper));
        using var print = Drawing.Fill(Paper.Mix(candy.Light, 0.14f));
        using var star = SKPath.ParseSvgPathData("M0,-11 Q2,-2 11,0 Q2,2 0,11 Q-2,2 -11,0 Q-2,-2 0,-11 Z");
        // Stars and dots alternate, so the pattern comes round after two steps, which is one tile.
        // A star at x = 80 is cut by the tile's left edge, and the star at 176 completes it at the
        // right one.
        const float step = Tile / 2f;
        for (var row = 0; row * step < paper.Rect.Bottom; row++)
        for (var column = 0; column * step < paper.Rect.Right; column++)
        {
            canvas.Save();
            canvas.Translate(Side + (column - 1) * step, (row + 0.25f) * step);
            if ((row + column) % 2 == 0)
                canvas.DrawPath(star, print);
            else
                canvas.DrawCircle(0, 0, 4.5f, print);
            canvas.Restore();
        }
        canvas.DrawRound(paper, Drawing.Pen(Palette.Rgb(0xffb878).Fade(0.5f), 22).Blurred(10));
    }

    static void DrawBand(SKCanvas canvas, SKRect band, Candy candy)
    {
        using var cloth = Scalloped(band);
        canvas.DrawLower(8, () => canvas.DrawShape(cloth, Drawing.Fill(candy.Edge.Fade(0.35f)).Blurred(2.5f)));
        canvas.DrawLower(4.5f, () => canvas.DrawShape(cloth, Drawing.Fill(SKColors.White)));
        // Scallops hang about 12 below the band, so the blend and the stripes go 16 further down
        // to cover them.
        var whole = band with { Bottom = band.Bottom + Scallop / 2 };
        canvas.DrawShape(
            cloth,
            Drawing.Fill(Drawing.Downwards(whole, candy.Light, candy.Body, candy.Body, candy.Deep))
        );
        canvas.Save();
        canvas.ClipPath(cloth, antialias: true);
        using var stripe = Drawing.Pen(SKColors.White.Fade(0.2f), Scallop * 0.36f);
        // The lines lean to the left on their way down, by 0.7 of the height. The loop therefore
        // goes on past the right edge, or the lower right corner would have no stripes.
        for (var x = Side - 3 * Scallop; x < band.Right + whole.Height; x += Scallop)
            canvas.DrawLine(x, whole.Top, x - whole.Height * 0.7f, whole.Bottom, stripe);
        canvas.Restore();
    }

    static SKPath Scalloped(SKRect band)
    {
        using var cloth = new SKPathBuilder();
        cloth.AddRect(band);
        // Centres lie at 0, 32, 64, 96 and so on, which puts the tile's edges at 80 and 176 in the
        // notch between two scallops. The radius is slightly more than half a step, so neighbours
        // overlap without a gap. The caller disposes of the path.
        for (var x = Side - 2.5f * Scallop; x < band.Right + Scallop; x += Scallop)
            cloth.AddCircle(x, band.Bottom - 5, Scallop * 0.53f);
        return cloth.Detach();
    }
}
