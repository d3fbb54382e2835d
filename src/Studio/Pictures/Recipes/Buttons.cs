using SkiaSharp;
using Studio.Building;
using Studio.Characters;

namespace Studio.Pictures;

/// <summary>
/// Button faces of soft candy: <c>button NAME SHAPE WIDTHxHEIGHT MEANING [icon=NAME] [text="..."]</c> draws NAME,
/// NAME_press and NAME_disable. The meaning gives the colour: go, back, spend or look, and on or off for a switch;
/// <c>colour=</c> is for the few that are known by theirs. With <c>stretch=yes</c> the middle stretches; with
/// <c>peek=NUMBER</c> that character looks over it. With <c>gauge=yes</c> there is NAME_charge too, the paler face within
/// the rim, with which the disabled button fills. With <c>tinted=yes</c> NAME_disable is made for a button that the game
/// also tints grey.
/// </summary>
static class Buttons
{
    /// <summary>How thick a button is, in units.</summary>
    const float Depth = 7;

    static readonly Dictionary<string, float> Roundness = new()
    {
        ["pill"] = 0.5f,
        ["card"] = 0.3f,
        ["plain"] = 0.2f,
    };

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var roundness = line.Choose("shape", line.Word("the shape"), Roundness);
        var (width, height) = line.Size();
        var meant = line.Meaning();
        var candy = Candy.Of(line.Setting("colour") is { Length: > 0 } own ? line.Colour(own) : meant);
        var inscription = Inscription.Read(line, easel);
        var guest = line.Setting("peek") is { Length: > 0 } id ? easel.Character(line, id) : null;
        var border = line.Setting("stretch") == "" ? (SKRectI?)null : BorderOf(height, roundness);

        yield return Look("", candy, inscription, pressed: false);
        yield return Look("_press", candy with { Light = candy.Body, Body = candy.Deep }, inscription, pressed: true);
        var faded = line.Setting("tinted") == "" ? Candy.Faded : Candy.FadedForTint;
        yield return Look("_disable", faded, inscription with { IsFaded = true }, pressed: false);
        if (line.Setting("gauge") != "")
            yield return Charge(name, SKRect.Create(width, height), roundness, candy, inscription);

        Sprite Look(string ending, Candy tones, Inscription words, bool pressed) =>
            new(name + ending, width, height, canvas =>
            {
                var top = guest is null ? 0 : height * 0.4f;
                if (guest is not null)
                    Portraits.DrawPeeking(
                        canvas,
                        guest,
                        new SKPoint(width / 2f, top - height * 0.06f),
                        height * 0.43f,
                        pressed
                    );
                var face = DrawFace(canvas, new SKRect(0, top, width, height), roundness, tones, pressed);
                words.Draw(canvas, face, tones.Ink);
            }) { Border = border, Ink = tones.Ink };
    }

    static Sprite Charge(string name, SKRect button, float roundness, Candy candy, Inscription words)
    {
        var unit = Jelly.UnitOf(button.Height);
        var face = TopOf(button, roundness).WithinRim(unit);
        var box = SKRectI.Ceiling(face.Rect, outwards: true);
        var paint = Drawing.Downwards(face.Rect, candy.Body.Lighter(0.6f), candy.Body.Lighter(0.35f));
        return new Sprite(name + "_charge", box.Width, box.Height, canvas =>
        {
            canvas.Translate(-box.Left, -box.Top);
            canvas.DrawRound(face, Drawing.Fill(paint));
            canvas.DrawGloss(face, unit, strength: 0.6f);
            words.Draw(canvas, face.Rect, candy.Ink);
        });
    }

    /// <summary>The side that is seen from the front: the button's thickness shows below it.</summary>
    static SKRoundRect TopOf(SKRect box, float roundness)
    {
        var unit = Jelly.UnitOf(box.Height);
        var top = new SKRect(
            box.Left + 3 * unit,
            box.Top + 1,
            box.Right - 3 * unit,
            box.Bottom - 6 * unit - Depth * unit
        );
        return new SKRoundRect(top, MathF.Min(top.Width, top.Height) * roundness);
    }

    /// <summary>A face that stands out of the screen, or is pushed into it. Returns the room for what is written on it.</summary>
    static SKRect DrawFace(SKCanvas canvas, SKRect box, float roundness, Candy candy, bool pressed)
    {
        var unit = Jelly.UnitOf(box.Height);
        var (depth, push) = (Depth * unit, pressed ? 5 * unit : 0);
        var shape = TopOf(box, roundness);
        var (top, radius) = (shape.Rect, shape.Radii[0].X);
        var side = new SKRoundRect(top with { Top = top.Top + push, Bottom = top.Bottom + depth }, radius);
        canvas.DrawShadow(side.Inset(unit), drop: (pressed ? 1.5f : 3) * unit, blur: 1.7f * unit, opacity: 0.36f);
        canvas.DrawRound(side, Drawing.Fill(candy.Ink.Mix(candy.Edge, 0.5f)));
        canvas.DrawRound(side.Inset(2 * unit), Drawing.Fill(candy.Deep.Mix(candy.Edge, 0.5f)));
        top.Offset(0, push);
        var face = canvas.DrawRim(new SKRoundRect(top, radius), candy.Edge, unit);
        canvas.DrawJelly(face, candy, unit);
        canvas.DrawGloss(face, unit, strength: pressed ? 0.6f : 1);
        canvas.DrawGlint(face, unit);
        return face.Rect;
    }

    static SKRectI BorderOf(int height, float roundness)
    {
        var side = (int)(height * roundness) + 6;
        return new SKRectI(side, Math.Min(side, height / 2 - 1), side, Math.Min(side + 4, height / 2 - 1));
    }
}
