/*
 * Draws bubbles with an icon, and bombs, from one ball whose middle and radius are fixed in units
 * of a picture of 128 by 128. The recipe methods take a line's words in order and yield sprites,
 * each with a delegate that draws on the canvas it is given. DrawBall, DrawBody and DrawShine
 * paint in layers, so the order of their calls decides what covers what.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Balls that lie among the characters on the board, as large as these and with the same middle.</summary>
static class Pieces
{
    /// <summary>The size of all pictures of pieces, where the ball's middle is in them, and how large the ball is.</summary>
    public const int Side = 128;

    /// <summary>
    /// Ten below the picture's centre, so the ball reaches from 27 to 121 and leaves room above it
    /// for the fuse.
    /// </summary>
    public const float MiddleY = 74;
    public const float Radius = 47;

    static readonly SKPoint Middle = new(Side / 2f, MiddleY);

    /// <summary>A piece hangs at the middle of its ball.</summary>
    public static readonly SKPoint Pivot = new(0.5f, 1 - MiddleY / Side);

    /// <summary>
    /// <c>item COLOUR DRAWING [text="1"]</c>: a bubble with something in it, under the four names that a character's
    /// pictures have.
    /// </summary>
    public static IEnumerable<Sprite> DrawItem(Line line, Easel easel)
    {
        var colour = line.Colour();
        var icon = easel.Icon(line, line.Word("the drawing"));
        var text = line.Setting("text");
        yield return Picture("home", Side);
        yield return Picture("large", 480);
        yield return Picture("middle", 200);
        // Only this one is given the ball's middle as its pivot. Pivot counts height from below,
        // so 74 of 128 from the top becomes about 0.42.
        yield return Picture("puzzle", Side) with
        {
            Pivot = Pivot,
        };

        Sprite Picture(string use, int size) => new($"ui_charaicon_{use}", size, size, canvas =>
            {
                // What follows is measured for a side of 128, so a size of 480 scales it by 3.75.
                canvas.Scale((float)size / Side);
                DrawBall(canvas, colour, 0.55f);
                IconPainter.Draw(canvas, icon, Around(Radius * 0.7f), colour.Inked(0.6f));
                canvas.DrawCaption(text, Around(Radius * 0.6f), 40, SKColors.White, Palette.Ink);
                DrawShine(canvas);
            });
    }

    /// <summary>
    /// <c>bomb NAME COLOUR LEVEL</c>: the bomb, and NAME_ring, _flash, _freeze and _hold, which lie over it with the
    /// same middle.
    /// </summary>
    public static IEnumerable<Sprite> DrawBomb(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var colour = line.Colour();
        // A fraction is cut off, and a level of 0 or less gives a bomb without stars.
        var level = (int)line.Number("the level");
        yield return Ball("", canvas => DrawBody(canvas, colour, colour.Inked(0.35f), level));
        yield return Ball("_freeze", canvas => DrawBody(canvas, Palette.Rgb(0xbfe9ff), Palette.Rgb(0x7fb4da), level));
        yield return Ring("_ring", Drawing.Pen(SKColors.White, 12), Drawing.Pen(colour.Lighter(0.1f), 7));
        yield return Ring("_flash", Drawing.Pen(SKColors.White, 14));
        yield return Ring("_hold", Drawing.Pen(Palette.Rgb(0xffd766), 14), Drawing.Pen(Palette.Rgb(0xfff3c4), 6));

        Sprite Ball(string ending, Action<SKCanvas> draw) => new(name + ending, Side, Side, draw) { Pivot = Pivot };

        // The circle is centred on the picture, at 64, and not on the ball's 74. Its radius of 55
        // and half of the widest pen, 14, reach 62 and so stay inside. Later pens paint over
        // earlier ones, so they go from wide to narrow: 7 over 12 leaves 2.5 of white on either
        // side.
        Sprite Ring(string ending, params SKPaint[] pens) => new(name + ending, Side, Side, canvas =>
            {
                foreach (var pen in pens)
                    canvas.DrawCircle(Side / 2f, Side / 2f, Side / 2f - 9, pen);
            });
    }

    static void DrawBody(SKCanvas canvas, SKColor colour, SKColor dark, int level)
    {
        // The fuse starts at 30, below the ball's top at 27, and is drawn first so that the ball
        // hides its end.
        canvas.DrawShape("M64,30 Q66,14 82,13", Drawing.Pen(Palette.Ink, 11));
        canvas.DrawShape("M64,30 Q66,14 82,13", Drawing.Pen(Palette.Rgb(0xe9bf8f), 6));
        canvas.Save();
        canvas.Translate(72, 0);
        canvas.Scale(0.27f);
        canvas.DrawShape(Lights.Star, Drawing.Pen(Palette.Ink, 16));
        canvas.DrawShape(Lights.Star, Drawing.Fill(Palette.Rgb(0xffd766)));
        canvas.Restore();
        DrawBall(canvas, colour.Mix(dark, 0.35f), 1);
        for (var star = 0; star < level; star++)
        {
            canvas.Save();
            // Stars stand 25 apart around the middle: three lie at -25, 0 and 25, two at -12.5 and
            // 12.5.
            canvas.Translate(Middle.X + (star - (level - 1) / 2f) * 25 - 14, Middle.Y - 9);
            canvas.Scale(0.28f);
            canvas.DrawShape(Lights.Star, Drawing.Pen(colour.Inked(0.7f), 14));
            canvas.DrawShape(Lights.Star, Drawing.Fill(SKColors.White));
            canvas.Restore();
        }
        DrawShine(canvas);
    }

    /// <summary>
    /// The light's centre lies up and left of the ball's, at about (52, 55). Density thins the
    /// first two stops but not the last, so a bubble at 0.55 is clearer inside and firmer towards
    /// its rim. The farthest rim is 69 from the light, within its reach of 75.
    /// </summary>
    static void DrawBall(SKCanvas canvas, SKColor colour, float density)
    {
        var light = SKShader.CreateRadialGradient(
            new SKPoint(Middle.X - Radius * 0.25f, Middle.Y - Radius * 0.4f),
            Radius * 1.6f,
            [colour.Lighter(0.55f).Fade(density), colour.Fade(density), colour.Inked(0.16f)],
            [0, 0.55f, 1],
            SKShaderTileMode.Clamp
        );
        using var fill = Drawing.Fill(light);
        canvas.DrawCircle(Middle, Radius, fill);
        using var ink = Drawing.Pen(colour.Inked(0.62f), 4.6f);
        canvas.DrawCircle(Middle, Radius, ink);
    }

    static void DrawShine(SKCanvas canvas)
    {
        using var shine = Drawing.Pen(SKColors.White.Fade(0.8f), 7);
        // Angles run clockwise from the right, so 205 to 247 is at the upper left.
        canvas.DrawArc(Around(Radius * 0.76f), 205, 42, useCenter: false, shine);
        // A sweep of 0.1 degrees is only some 0.06 units long, so what shows depends on the pen's
        // ends.
        canvas.DrawArc(Around(Radius * 0.76f), 262, 0.1f, useCenter: false, shine);
    }

    static SKRect Around(float reach) => new(Middle.X - reach, Middle.Y - reach, Middle.X + reach, Middle.Y + reach);
}
