using System.Numerics;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Rooms;

/// <summary>
/// Makes of each drawing "content/furniture/NUMBER.svg" what the room loads for it, the picture and the template that
/// puts it in its place, and a second package with its icons.
/// </summary>
public sealed class FurnitureMaker : IMaker
{
    const string Folder = "content/furniture/";
    const string Places = Folder + "places";

    /// <summary>The number that stands for the background itself has no icons, nor have its neighbours.</summary>
    const string Backgrounds = "51";

    /// <summary>The screen shows this many pixels a unit; a sprite has 100.</summary>
    const float PixelsPerUnit = 128;

    const float Scale = 100 / PixelsPerUnit;

    static readonly Vector2 ScreenMiddle = new(360, 640);

    static readonly (string Prefix, int Size)[] Icons = [("icon", 120), ("ui", 320)];

    public IEnumerable<Job> Plan(FileStore store) =>
        store.SourcesOf(".svg").Where(path => path.StartsWith(Folder)).Select(path => new Job(path, Make));

    static void Make(JobContext context)
    {
        var number = Path.GetFileNameWithoutExtension(context.Source);
        var place = FindPlace(context, number);
        var picture = Easel.Load(context.Read(context.Source))
            ?? throw new MistakeException(new Mistake(context.Source, 0, "is no SVG drawing"));
        var name = $"furniture_{int.Parse(number):00000}";
        var size = picture.CullRect.Size.ToSizeI();
        var sprite = new Sprite(name, size.Width, size.Height, canvas => canvas.DrawPicture(picture))
        {
            Pivot = place.Stands ? new SKPoint(0.5f, 0.04f) : null,
        };
        Sheet.Write(context, $"parts/{name}/{name}_picture", [sprite]);
        context.Write($"parts/{name}/{name}.tmpl", Describe(name, size, place));
        if (number.StartsWith(Backgrounds))
            return;
        foreach (var icon in Icons)
        {
            using var bitmap = DrawIcon(picture, icon.Size, place.IsFlat);
            context.Write($"parts/icon_furniture_{number}/{icon.Prefix}_furniture_{number}.png", bitmap.ToPng());
        }
    }

    static FurniturePlace FindPlace(JobContext context, string number)
    {
        FurniturePlace? found = null;
        context.ForEachLine(Places, line =>
        {
            var kind = line.Word("the kind");
            var place = FurniturePlace.Read(line);
            line.End();
            if (number.StartsWith(kind))
                found = place;
        });
        return int.TryParse(number, out _) && found is not null
            ? found
            : throw new MistakeException(
                new Mistake(context.Source, 0, $"should be named after a number that {Places} knows")
            );
    }

    static string Describe(string name, SKSizeI size, FurniturePlace place)
    {
        var at = place.Stands ? Vector2.Zero : (place.Middle - ScreenMiddle) / PixelsPerUnit;
        var text = FormattableString.Invariant(
            $"""
            {name} at={at.X},{-at.Y},{-place.Depth} scale={Scale}
              + SpriteRenderer sprite={name}
              + BoxCollider size={size.Width / 100f},{size.Height / 100f},0.1

            """
        );
        // The ornament brings its own scale along.
        return place.Attach is { } attach
            ? text
                + FormattableString.Invariant(
                    $"  AttachPos at={attach.X / 100},{-attach.Y / 100},-0.5 scale={1 / Scale}\n"
                )
            : text;
    }

    /// <summary>The whole piece, or, of what fills the room, a rounded patch.</summary>
    static SKBitmap DrawIcon(SKPicture picture, int size, bool flat)
    {
        var box = picture.CullRect;
        var bitmap = new SKBitmap(size, size);
        using var canvas = new SKCanvas(bitmap);
        var room = size * (flat ? 0.86f : 0.94f);
        var scale = room / (flat ? Math.Min(box.Width, box.Height) : Math.Max(box.Width, box.Height));
        var frame = SKRect.Create((size - room) / 2, (size - room) / 2, room, room);
        canvas.Save();
        if (flat)
            canvas.ClipRoundRect(new SKRoundRect(frame, size * 0.16f), antialias: true);
        canvas.Translate(size / 2f, size / 2f);
        canvas.Scale(scale);
        canvas.DrawPicture(picture, -box.MidX, -box.MidY);
        canvas.Restore();
        if (flat)
            canvas.DrawRound(frame, size * 0.16f, Drawing.Pen(SKColors.White, size * 0.045f));
        return bitmap;
    }
}
