using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// Drawings from "content/icons" with an ink line around them: <c>icon NAME DRAWING</c> in the game's four sizes,
/// <c>picture NAME DRAWING WIDTHxHEIGHT [tint=COLOUR] [text="..."]</c> in one, with a tint for white drawings.
/// <c>before=2 step=57</c> draws it twice more, each so many pixels further to the left; the last one stays in the middle.
/// </summary>
static class Icons
{
    static readonly (string Ending, int Size)[] Sizes = [("_ss", 40), ("_s", 60), ("_m", 96), ("_l", 160)];

    public static IEnumerable<Sprite> DrawSizes(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var icon = easel.Icon(line, line.Word("the drawing"));
        return Sizes.Select(size => Sticker(name + size.Ending, size.Size, size.Size, icon));
    }

    public static IEnumerable<Sprite> DrawOne(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var icon = easel.Icon(line, line.Word("the drawing"));
        var (width, height) = line.Size();
        var tint = line.Colour(line.Setting("tint", "white"));
        var text = line.Setting("text");
        var (before, step) = (line.Setting("before", 0f), line.Setting("step", 0f));
        var sticker = Sticker(name, width, height, icon);
        yield return sticker with
        {
            Width = width + (int)(2 * before * step),
            Draw = canvas =>
            {
                using var paint = new SKPaint
                {
                    ColorFilter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate),
                };
                canvas.SaveLayer(paint);
                for (var number = 0; number < before; number++, canvas.Translate(step, 0))
                    sticker.Draw(canvas);
                sticker.Draw(canvas);
                canvas.Restore();
                canvas.Translate(before * step, 0);
                var room = SKRect.Inflate(SKRect.Create(width, height), -height * 0.14f, 0);
                canvas.DrawCaption(text, room, height * 0.42f, SKColors.White, Palette.Ink);
            },
        };
    }

    /// <summary><c>choice NAME DRAWING WIDTHxHEIGHT</c>: NAME_on, and NAME_off without its colours.</summary>
    public static IEnumerable<Sprite> DrawChoice(Line line, Easel easel)
    {
        var sprite = DrawOne(line, easel).First();
        yield return sprite with
        {
            Name = sprite.Name + "_on",
        };
        yield return new Sprite(sprite.Name + "_off", sprite.Width, sprite.Height, canvas =>
            canvas.DrawFaded(sprite.Draw)
        );
    }

    static Sprite Sticker(string name, int width, int height, SKPicture icon) => new(name, width, height, canvas =>
        {
            var side = Math.Min(width, height) * 0.92f;
            IconPainter.Draw(
                canvas,
                icon,
                SKRect.Create((width - side) / 2, (height - side) / 2, side, side),
                Palette.Ink
            );
        });
}
