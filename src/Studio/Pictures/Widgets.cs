/*
 * Draws check boxes, switches, tabs and badges as flat shapes with an outline, mostly white. Each
 * recipe reads its line before the first sprite is yielded, and the callbacks then paint from the
 * captured values. Local functions paint what two states have in common, so _off and _on differ
 * only in the colours, positions and contents handed to them. Tabs and badges leave their icon and
 * text to Buttons.DrawContent, and get a border for stretching only when they have neither.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>What can be switched, and small signs.</summary>
static class Widgets
{
    /// <summary><c>check NAME WIDTHxHEIGHT COLOUR [icon=check]</c>: NAME_off is an empty box, NAME_on a ticked one.</summary>
    public static IEnumerable<Sprite> DrawCheck(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var icon = easel.Icon(line, line.Setting("icon", "check"));
        var radius = line.Setting("radius", height * 0.3f);
        // The outline is 5 wide and centred on this box, so it reaches 2.5 outwards and stays 1.5
        // clear of the picture's edge.
        var box = SKRect.Inflate(SKRect.Create(width, height), -4, -4);
        yield return new Sprite(name + "_off", width, height, canvas =>
            DrawBox(canvas, Palette.Rgb(0xf6e6d6), Palette.Rgb(0xdcc3b4))
        );
        yield return new Sprite(name + "_on", width, height, canvas =>
        {
            DrawBox(canvas, colour, SKColors.White);
            // Painted after the box, or the fill would hide it. At a height of 40 the icon keeps 4
            // + 4 = 8 pixels from each side of the picture.
            Icons.Draw(canvas, icon, SKRect.Inflate(box, -height * 0.1f, -height * 0.1f), colour.Inked(0.55f));
        });

        void DrawBox(SKCanvas canvas, SKColor fill, SKColor edge)
        {
            canvas.DrawRound(box, radius, Drawing.Fill(fill));
            canvas.DrawRound(box, radius, Drawing.Pen(edge, 5));
        }
    }

    /// <summary><c>switch NAME WIDTHxHEIGHT COLOUR</c>: NAME_off and NAME_on, its knob on the left and on the right.</summary>
    public static IEnumerable<Sprite> DrawSwitch(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        yield return new Sprite(name + "_off", width, height, canvas => DrawState(canvas, Palette.Faded, height / 2f));
        // The knob stands half a height from the right end, as the other state's does from the
        // left. Only the track's colour and this position differ.
        yield return new Sprite(name + "_on", width, height, canvas => DrawState(canvas, colour, width - height / 2f));

        void DrawState(SKCanvas canvas, SKColor track, float x)
        {
            // Half of the outline's 5 lies outside the box, so an inset of 3 leaves half a pixel
            // to spare.
            var box = SKRect.Inflate(SKRect.Create(width, height), -3, -3);
            canvas.DrawRound(box, height / 2f, Drawing.Fill(Drawing.Downwards(box, track.Inked(0.12f), track)));
            canvas.DrawRound(box, height / 2f, Drawing.Pen(SKColors.White, 5));
            using var shade = Drawing.Fill(Palette.Ink.Fade(0.25f));
            // The same circle as the knob, 3 pixels lower: the knob painted over it leaves just a
            // crescent of shade below.
            canvas.DrawCircle(x, height / 2f + 3, height * 0.36f, shade);
            using var knob = Drawing.Fill(SKColors.White);
            canvas.DrawCircle(x, height / 2f, height * 0.36f, knob);
        }
    }

    /// <summary><c>tab NAME WIDTHxHEIGHT COLOUR [text="..."] [icon=NAME]</c>: NAME_on stands before the others, NAME_off behind.</summary>
    public static IEnumerable<Sprite> DrawTab(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var text = line.Setting("text");
        // An icon is looked up only when the line names one; null stands for none, both for
        // DrawContent and for the choice of a border.
        var icon = line.Setting("icon") is { Length: > 0 } drawing ? easel.Icon(line, drawing) : null;
        SKRectI? border = text == "" && icon is null ? new SKRectI(34, 8, 34, 34) : null;
        yield return new Sprite(name + "_on", width, height, canvas => DrawState(canvas, colour, 4))
        {
            Border = border,
        };
        // The tab behind is paler, more than half cream, and starts 8 pixels lower than the one in
        // front, inside a picture of the same size.
        yield return new Sprite(name + "_off", width, height, canvas =>
            DrawState(canvas, colour.Mix(Palette.Cream, 0.55f), 12)
        )
        {
            Border = border,
        };

        void DrawState(SKCanvas canvas, SKColor tone, float top)
        {
            // The box goes 40 past the bottom, more than its radius of 26, so the lower corners
            // and the lower outline fall outside the picture and the tab looks open below.
            var box = new SKRect(4, top, width - 4, height + 40);
            // The blend is measured on the picture and not on the longer box, so it reaches its
            // full tone at the visible bottom.
            canvas.DrawRound(
                box,
                26,
                Drawing.Fill(Drawing.Downwards(SKRect.Create(width, height), tone.Lighter(0.25f), tone))
            );
            canvas.DrawRound(box, 26, Drawing.Pen(SKColors.White, 5));
            // Ends at the picture's bottom, unlike the box, so that the contents are centred on
            // what can be seen. They get the line's own colour in both states, not the paler tone.
            var face = new SKRect(4, top, width - 4, height);
            Buttons.DrawContent(canvas, face, colour, icon, text);
        }
    }

    /// <summary><c>badge NAME WIDTHxHEIGHT COLOUR [icon=NAME] [text="..."]</c>: a flat sign with a white rim; it stretches when empty.</summary>
    public static IEnumerable<Sprite> DrawBadge(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var colour = line.Colour();
        var text = line.Setting("text");
        var icon = line.Setting("icon") is { Length: > 0 } drawing ? easel.Icon(line, drawing) : null;
        // Whole pixels, as a border needs them. A height of 40 gives 20 at the sides and 19 above
        // and below, which leaves two rows to stretch; the width has to be more than twice the
        // half for columns to be left as well.
        var half = height / 2;
        yield return new Sprite(name, width, height, canvas =>
        {
            var box = SKRect.Inflate(SKRect.Create(width, height), -4, -4);
            canvas.DrawRound(box, half, Drawing.Fill(Drawing.Downwards(box, colour.Lighter(0.2f), colour)));
            canvas.DrawRound(box, half, Drawing.Pen(SKColors.White, 5));
            Buttons.DrawContent(canvas, box, colour, icon, text);
        }) { Border = text == "" && icon is null ? new SKRectI(half, half - 1, half, half - 1) : null };
    }
}
