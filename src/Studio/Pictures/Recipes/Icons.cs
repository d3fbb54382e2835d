using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// Drawings from "content/icons" with an ink line around them: <c>icon NAME DRAWING</c> in the game's four sizes,
/// <c>picture NAME DRAWING WIDTHxHEIGHT [tint=COLOUR] [text="..."]</c> in one, with a tint for white drawings.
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
        var sticker = Sticker(name, width, height, icon);
        yield return sticker with
        {
            Draw = canvas =>
            {
                using var paint = new SKPaint
                {
                    ColorFilter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate),
                };
                canvas.SaveLayer(paint);
                sticker.Draw(canvas);
                canvas.Restore();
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
