using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// The board's bombs: dark shells without a face, in which a star glows. With each level the star grows and the shell
/// gets a fiercer outline, so that levels differ without their colours too.
/// </summary>
static class Bombs
{
    const float Radius = 40;
    const float RingRadius = 47;

    /// <summary>A bomb is drawn smaller than its cell, so that the cord to its neighbour shows.</summary>
    const float Shrink = 0.8f;
    const string Fuse = "M26,-48 Q33,-64 45,-59";

    static readonly SKColor Night = Palette.Rgb(0x1c1430);
    static readonly SKColor Gold = Palette.Rgb(0xffd24a);
    static readonly SKColor Ice = Palette.Rgb(0x9fe2ff);

    /// <summary>By level: the points and radius of the star within, and of the spikes around the shell.</summary>
    static readonly (int Points, float Star, int Spikes, float Reach)[] Levels =
    [
        (4, 20, 0, 0),
        (5, 27, 5, 82),
        (8, 33, 12, 78),
    ];

    /// <summary>
    /// <c>bomb NAME COLOUR LEVEL</c>: the bomb, NAME_freeze in its block of ice, and NAME_ring, _flash and _hold, which
    /// lie over it with the same middle. The ring is white, for the game to colour, and runs in a dark groove.
    /// </summary>
    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var colour = line.Colour();
        var level = (int)line.Number("the level") - 1;
        if (level < 0 || level >= Levels.Length)
            throw line.Wrong($"the level should be from 1 to {Levels.Length}");
        yield return Look("", canvas => DrawBomb(canvas, colour, level));
        yield return Look("_freeze", canvas => DrawFrozen(canvas, level));
        yield return Look("_ring", canvas => DrawRing(canvas, (SKColors.White, 11)));
        yield return Look("_flash", canvas => DrawRing(canvas, (SKColors.White, 14)));
        yield return Look("_hold", canvas => DrawRing(canvas, (Gold.Inked(), 13), (Gold, 10), (Gold.Lighter(0.7f), 4)));

        Sprite Look(string ending, Action<SKCanvas> draw) => new(name + ending, Pieces.Side, Pieces.Side, canvas =>
            {
                canvas.Translate(Pieces.Side / 2f, Pieces.Side / 2f);
                canvas.Scale(ending == "_freeze" ? 1 : Shrink);
                draw(canvas);
            });
    }

    static void DrawRing(SKCanvas canvas, params (SKColor Colour, float Width)[] lines)
    {
        foreach (var (colour, width) in lines)
        {
            using var pen = Drawing.Pen(colour, width);
            canvas.DrawCircle(0, 0, RingRadius, pen);
        }
    }

    static void DrawBomb(SKCanvas canvas, SKColor colour, int level)
    {
        if (Levels[level] is { Spikes: > 0 } and var (_, _, count, reach))
        {
            using var spikes = Pieces.Star(count, reach, RingRadius - 1);
            Pieces.DrawGrown(canvas, spikes, 4.5f, Drawing.Fill(colour.Inked(0.8f)));
            var metal = Drawing.Outwards(Pieces.Around(reach), colour, colour, Gold, SKColors.White);
            Pieces.DrawGrown(canvas, spikes, 2, Drawing.Fill(metal));
        }
        DrawRing(canvas, (SKColors.White, 24), (colour, 20), (Night, 14));
        canvas.DrawShape(Fuse, Drawing.Pen(Night, 10));
        canvas.DrawShape(Fuse, Drawing.Pen(Palette.Rgb(0xf3d9ae), 5));
        canvas.DrawShape("M24,-46 L27,-52", Drawing.Pen(Night, 20));
        canvas.DrawShape("M24,-46 L27,-52", Drawing.Pen(Gold, 14));
        DrawShell(canvas, colour, level);
        using var spark = Pieces.Star(6, 13, 6);
        spark.Offset(49, -59);
        Pieces.DrawGrown(canvas, spark, 1.5f, Drawing.Fill(Palette.Rgb(0xff8a2a)));
        Pieces.DrawSparkle(canvas, new SKPoint(49, -59), 10);
    }

    static void DrawShell(SKCanvas canvas, SKColor colour, int level)
    {
        var (points, size, _, _) = Levels[level];
        var dark = Night.Mix(colour.Inked(0.55f), 0.45f + 0.25f * level);
        using var shell = Drawing.Fill(
            Drawing.Outwards(Pieces.Around(Radius), colour, dark.Mix(colour, 0.75f), dark.Mix(colour, 0.4f), dark)
        );
        canvas.DrawCircle(0, 0, Radius, shell);
        using var ink = Drawing.Pen(Night, 3.5f);
        canvas.DrawCircle(0, 0, Radius, ink);
        using var star = Pieces.Star(points, size, size * (0.24f + 0.045f * points));
        Pieces.DrawGrown(canvas, star, 3, Drawing.Fill(colour));
        Pieces.DrawGrown(
            canvas,
            star,
            0.5f,
            Drawing.Fill(Drawing.Outwards(Pieces.Around(size), SKColors.White, SKColors.White, colour.Lighter(0.5f)))
        );
        using var shine = Drawing.Pen(SKColors.White.Fade(0.8f), 5);
        canvas.DrawArc(Pieces.Around(Radius * 0.8f), 200, 36, useCenter: false, shine);
        using var bounce = Drawing.Pen(colour.Fade(0.7f), 3);
        canvas.DrawArc(Pieces.Around(Radius * 0.87f), 15, 80, useCenter: false, bounce);
    }

    static void DrawFrozen(SKCanvas canvas, int level)
    {
        var block = Pieces.Around(44);
        canvas.DrawRound(SKRect.Inflate(block, 4, 4), 17, Drawing.Fill(SKColors.White));
        canvas.DrawRound(block, 13, Drawing.Fill(Ice));
        canvas.Save();
        canvas.Scale(0.86f);
        DrawShell(canvas, Palette.Rgb(0x58b8ff), level);
        canvas.Restore();
        canvas.DrawRound(
            block,
            13,
            Drawing.Fill(Drawing.Downwards(block, Ice.Fade(0.45f), Ice.Fade(0.1f), Ice.Fade(0.35f)))
        );
        canvas.DrawShape(
            "M-43,4 L4,-43 H20 L-43,20 Z M12,43 L43,12 V19 L19,43 Z",
            Drawing.Fill(SKColors.White.Fade(0.28f))
        );
        canvas.DrawShape(
            "M-44,-31 Q-44,-44 -31,-44 H31 Q44,-44 44,-31 L38,-18 L32,-33 L22,-27 L10,-35 L-12,-33 L-22,-22 L-28,-32 L-37,-14 Z",
            Drawing.Fill(SKColors.White)
        );
        canvas.DrawRound(block, 13, Drawing.Pen(Ice.Inked(0.45f), 3));
        Pieces.DrawSparkle(canvas, new SKPoint(34, 32), 14);
    }
}
