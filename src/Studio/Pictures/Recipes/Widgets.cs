/*
 * Draws check boxes, switches, tabs and badges in the glossy style of the candy tones. Each recipe
 * reads its line first and then yields sprites whose callbacks use those values, so a wrong
 * setting or icon shows up before anything is painted. Things with two states yield a pair named
 * with _off and _on, and both have the same size so that one can replace the other in place. A
 * ticked box and a badge share DrawDrop, which paints the ground and returns the room for what is
 * written on it.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>What can be switched, and small signs.</summary>
static class Widgets
{
    /// <summary>
    /// Fixed for boxes and switches whatever their size; a badge derives its unit from its height
    /// instead.
    /// </summary>
    const float SmallUnit = 0.7f;

    static readonly SKColor Empty = Palette.Rgb(0xf3dcc8);

    /// <summary><c>check NAME WIDTHxHEIGHT COLOUR [icon=check]</c>: NAME_off is an empty box, NAME_on a ticked one.</summary>
    public static IEnumerable<Sprite> DrawCheck(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var candy = Candy.Of(line.Colour());
        var tick = new Inscription(easel.Icon(line, line.Setting("icon", "check")), "");
        // The margin is wider below than above, 3 against 1, because the drop's shadow falls 1.5
        // downwards and would be cut off at the picture's edge.
        var box = new SKRoundRect(new SKRect(2, 1, width - 2, height - 3), line.Setting("radius", height * 0.3f));
        yield return new Sprite(name + "_off", width, height, canvas =>
            canvas.DrawHollow(canvas.DrawRim(box, Empty.Inked(0.35f), SmallUnit), Empty, depth: 5)
        );
        // The arguments are evaluated first, so the drop is painted before the tick, and the tick
        // is fitted into the rectangle that DrawDrop returns.
        yield return new Sprite(name + "_on", width, height, canvas =>
            tick.Draw(canvas, DrawDrop(canvas, box, candy, SmallUnit), candy.Ink)
        );
    }

    /// <summary><c>switch NAME WIDTHxHEIGHT COLOUR</c>: NAME_off and NAME_on, its knob on the left and on the right.</summary>
    public static IEnumerable<Sprite> DrawSwitch(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var candy = Candy.Of(line.Colour());
        yield return new Sprite(name + "_off", width, height, canvas => DrawState(canvas, Candy.Faded, height / 2f));
        // The knob's centre is half a height from either end: a switch of 80 by 40 has it at 20
        // when off and at 60 when on.
        yield return new Sprite(name + "_on", width, height, canvas => DrawState(canvas, candy, width - height / 2f));

        void DrawState(SKCanvas canvas, Candy tones, float x)
        {
            // The track is height - 4 high and its radius is half of that, which makes its ends
            // full half circles. The knob's radius of 0.35 * height keeps it inside them.
            var track = new SKRoundRect(new SKRect(2, 2, width - 2, height - 2), height / 2f - 2);
            canvas.DrawHollow(canvas.DrawRim(track, tones.Edge, SmallUnit), tones.Body, depth: 5);
            var radius = height * 0.35f;
            var knob = new SKRoundRect(SKRect.Create(x - radius, height / 2f - radius, 2 * radius, 2 * radius), radius);
            canvas.DrawShadow(knob, drop: 2, blur: 1.5f, opacity: 0.45f);
            canvas.DrawRound(
                knob,
                Drawing.Fill(Drawing.Downwards(knob.Rect, SKColors.White, SKColors.White, tones.Light.Lighter(0.5f)))
            );
        }
    }

    /// <summary>
    /// <c>tab NAME WIDTHxHEIGHT COLOUR [text="..."] [icon=NAME]</c>: NAME_on stands before the others in the light,
    /// NAME_off behind them in the shade. It stretches when empty.
    /// </summary>
    public static IEnumerable<Sprite> DrawTab(Line line, Easel easel)
    {
        const float unit = 0.85f;
        const int radius = 26;
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var lit = Candy.Of(line.Colour());
        // Each tone moves one or two steps darker, so the tab behind keeps its hue. Light and Body
        // become the same tone, which takes away the shine of the upper part.
        var shaded = lit with { Light = lit.Deep, Body = lit.Deep, Deep = lit.Edge, Edge = lit.Ink };
        var inscription = Inscription.Read(line, easel);
        // The top margin of 42 covers the corners of both states: the lower one starts at 13 and
        // its rounding ends at 13 + 26 = 39. The bottom needs only 8, as it has no corners.
        SKRectI? border = inscription.IsEmpty ? new SKRectI(radius + 8, radius + 16, radius + 8, 8) : null;
        yield return State("_on", isOpen: true);
        yield return State("_off", isOpen: false);

        Sprite State(string ending, bool isOpen) => new(name + ending, width, height, canvas =>
            {
                var (candy, top) = isOpen ? (lit, 1) : (shaded, 13);
                // The shape runs 36 past the picture's bottom, so its lower corners are cut off
                // and the tab ends in a straight edge.
                var shape = new SKRoundRect(new SKRect(1, top, width - 1, height + radius + 10), radius);
                canvas.DrawRound(shape, Drawing.Fill(candy.Edge));
                var face = isOpen ? canvas.DrawRim(shape, candy.Edge, unit) : shape.Inset(2);
                canvas.DrawJelly(face, candy, unit);
                canvas.DrawGloss(face, unit, strength: isOpen ? 1 : 0.4f);
                // Without the new Bottom the inscription would be placed in the middle of the
                // longer shape, too low in the part that can be seen.
                inscription.Draw(canvas, face.Rect with { Bottom = height }, candy.Ink);
            }) { Border = border, Ink = lit.Ink };
    }

    /// <summary><c>badge NAME WIDTHxHEIGHT COLOUR [radius=] [icon=NAME] [text="..."]</c>: a sign that isn't pressed; it stretches when empty.</summary>
    public static IEnumerable<Sprite> DrawBadge(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var candy = Candy.Of(line.Colour());
        var inscription = Inscription.Read(line, easel);
        var half = height / 2;
        var shape = new SKRoundRect(new SKRect(2, 1, width - 2, height - 3), line.Setting("radius", half - 2f));
        yield return new Sprite(name, width, height, canvas =>
            inscription.Draw(canvas, DrawDrop(canvas, shape, candy, Jelly.UnitOf(height * 1.2f)), candy.Ink)
        )
        {
            // At a height of 40 this keeps 19 pixels on every side, enough for the default radius
            // of 18, and leaves two rows in the middle to stretch. With an inscription there is no
            // border, since stretching would distort it.
            Border = inscription.IsEmpty ? new SKRectI(half - 1, half - 1, half - 1, half - 1) : null,
            Ink = candy.Ink,
        };
    }

    /// <summary>A drop of jelly that lies flat on its ground. Returns the room on it.</summary>
    static SKRect DrawDrop(SKCanvas canvas, SKRoundRect shape, Candy candy, float unit)
    {
        canvas.DrawShadow(shape, drop: 1.5f, blur: 0.8f);
        // The shadow has to come before the rim, and the gloss after the jelly it shines on. What
        // is returned is the face inside the rim, so that contents don't touch the rim.
        var face = canvas.DrawRim(shape, candy.Edge, unit);
        canvas.DrawJelly(face, candy, unit);
        canvas.DrawGloss(face, unit, strength: 0.7f);
        return face.Rect;
    }
}
