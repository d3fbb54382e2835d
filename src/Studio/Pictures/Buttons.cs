using SkiaSharp;
using Studio.Building;
using Studio.Characters;

namespace Studio.Pictures;

/// <summary>
/// Button faces of soft candy: <c>button NAME SHAPE WIDTHxHEIGHT COLOUR [icon=NAME] [text="..."]</c> draws NAME,
/// NAME_press and NAME_disable. With <c>stretch=yes</c> its middle stretches; with <c>peek=NUMBER</c> that character
/// looks over it.
/// </summary>
static class Buttons
{
    const float Margin = 4;

    static readonly Dictionary<string, float> Roundness = new()
    {
        ["pill"] = 0.5f,
        ["card"] = 0.28f,
        ["plain"] = 0.16f,
    };

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var roundness = line.Choose("shape", line.Word("the shape"), Roundness);
        var (width, height) = line.Size();
        var colour = line.Colour();
        var icon = line.Setting("icon") is { Length: > 0 } drawing ? easel.Icon(line, drawing) : null;
        var text = line.Setting("text");
        var guest = line.Setting("peek") is { Length: > 0 } id ? easel.Character(line, id) : null;
        var border = line.Setting("stretch") == "" ? (SKRectI?)null : BorderOf(height, roundness);

        yield return Look("", canvas => DrawLook(canvas, pressed: false));
        yield return Look("_press", canvas => DrawLook(canvas, pressed: true));
        yield return Look("_disable", canvas => canvas.DrawFaded(faded => DrawLook(faded, pressed: false)));

        Sprite Look(string ending, Action<SKCanvas> draw) =>
            new(name + ending, width, height, draw) { Border = border };

        void DrawLook(SKCanvas canvas, bool pressed)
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
            canvas.Translate(0, top);
            var face = DrawFace(canvas, new SKSize(width, height - top), roundness, colour, pressed);
            DrawContent(canvas, face, colour, icon, text);
        }
    }

    /// <summary>A face that stands out of the screen, or is pushed into it. Returns the room for what is written on it.</summary>
    public static SKRect DrawFace(SKCanvas canvas, SKSize size, float roundness, SKColor colour, bool pressed)
    {
        var unit = Math.Clamp(size.Height / 116, 0.55f, 1.2f);
        var (depth, push) = (8 * unit, pressed ? 6 * unit : 0);
        var face = new SKRect(Margin, Margin, size.Width - Margin, size.Height - Margin - depth);
        var radius = Math.Min(face.Width, face.Height) * roundness;
        var edge = face with { Top = face.Top + depth, Bottom = face.Bottom + depth };
        canvas.DrawRound(edge, radius, Drawing.Fill(colour.Inked(0.5f)));
        canvas.DrawRound(edge, radius, Drawing.Pen(colour.Inked(0.5f), 4 * unit));
        face.Offset(0, push);
        var tone = pressed ? colour.Inked(0.1f) : colour;
        canvas.DrawRound(
            face,
            radius,
            Drawing.Fill(Drawing.Downwards(face, tone.Lighter(0.36f), tone, tone, tone.Lighter(0.12f)))
        );
        canvas.DrawRound(face, radius, Drawing.Pen(SKColors.White, 5 * unit));
        DrawGloss(canvas, face, radius, unit);
        return face;
    }

    static void DrawGloss(SKCanvas canvas, SKRect face, float radius, float unit)
    {
        var inset = 8 * unit;
        var gloss = SKRect.Create(
            face.Left + Math.Max(radius * 0.36f, inset),
            face.Top + inset,
            face.Width - 2 * Math.Max(radius * 0.36f, inset),
            Math.Min(face.Height * 0.27f, 34 * unit)
        );
        var white = SKColors.White;
        canvas.DrawRound(
            gloss,
            gloss.Height / 2,
            Drawing.Fill(Drawing.Downwards(gloss, white.Fade(0.62f), white.Fade(0.22f)))
        );
    }

    public static void DrawContent(SKCanvas canvas, SKRect face, SKColor colour, SKPicture? icon, string text)
    {
        var ink = colour.Inked(0.55f);
        var room = SKRect.Inflate(face, -face.Height * 0.16f, -face.Height * 0.08f);
        if (icon is null)
        {
            canvas.DrawCaption(text, room, face.Height * 0.46f, SKColors.White, ink);
        }
        else if (text == "")
        {
            Icons.Draw(canvas, icon, Square(face.MidX, face.MidY, Math.Min(face.Width, face.Height) * 0.62f), ink);
        }
        else if (face.Width > face.Height * 1.5f)
        {
            var side = face.Height * 0.6f;
            var size = face.Height * 0.4f;
            using var font = Fonts.Heavy(size);
            var words = Math.Min(font.MeasureText(text), room.Width - side * 1.2f);
            var left = room.MidX - (side * 1.2f + words) / 2;
            Icons.Draw(canvas, icon, Square(left + side / 2, face.MidY, side), ink);
            var caption = new SKRect(left + side * 1.2f, room.Top, left + side * 1.2f + words, room.Bottom);
            canvas.DrawCaption(text, caption, size, SKColors.White, ink);
        }
        else
        {
            Icons.Draw(canvas, icon, Square(face.MidX, face.Top + face.Height * 0.4f, face.Height * 0.56f), ink);
            var caption = new SKRect(face.Left + 8, face.Bottom - face.Height * 0.36f, face.Right - 8, face.Bottom - 4);
            canvas.DrawCaption(text, caption, face.Height * 0.23f, SKColors.White, ink);
        }
    }

    static SKRect Square(float x, float y, float side) => SKRect.Create(x - side / 2, y - side / 2, side, side);

    static SKRectI BorderOf(int height, float roundness)
    {
        var side = (int)(height * roundness) + 6;
        return new SKRectI(side, Math.Min(side, height / 2 - 1), side, Math.Min(side + 4, height / 2 - 1));
    }
}
