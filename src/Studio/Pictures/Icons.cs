using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// Drawings from "content/icons" with an ink line around them: <c>icon NAME DRAWING</c> in the game's four sizes,
/// <c>picture NAME DRAWING WIDTHxHEIGHT</c> in one.
/// </summary>
static class Icons
{
    const float Line = 3.4f;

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
        return [Sticker(name, width, height, icon)];
    }

    public static void Draw(SKCanvas canvas, SKPicture icon, SKRect box, SKColor ink)
    {
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / Easel.IconSize);
        canvas.DrawOutlined(icon, Line * 1.1f, ink);
        canvas.Restore();
    }

    static Sprite Sticker(string name, int width, int height, SKPicture icon) => new(name, width, height, canvas =>
        {
            var side = Math.Min(width, height) * 0.92f;
            Draw(canvas, icon, SKRect.Create((width - side) / 2, (height - side) / 2, side, side), Palette.Ink);
        });
}
