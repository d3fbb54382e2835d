using System.Numerics;
using Engine;
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Draws sprites onto one picture, and writes beside it where each of them lies.</summary>
public static class Sheet
{
    const int Widest = 2048;
    const int Tallest = 2048;
    const int Gap = 2;

    /// <summary>Smaller sprites hide too little of the screen to be worth a look at their opacity.</summary>
    const int MinSolid = 100;

    /// <summary>Writes PATH.png and PATH.sheet; the latter lists the sprites in their own order. A tall sheet gets more pages.</summary>
    public static void Write(JobContext context, string path, IReadOnlyList<Sprite> sprites)
    {
        if (sprites.GroupBy(sprite => sprite.Name).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw new MistakeException(new Mistake(path, 0, $"two sprites are named \"{twice.Key}\""));
        foreach (var (index, page) in Pages([.. sprites]).Index())
            WritePage(context, SpriteSheet.PagePath(path, index + 1), page);
    }

    /// <summary>Halves a list of sprites until each part fits on one picture.</summary>
    static IEnumerable<Sprite[]> Pages(Sprite[] sprites) =>
        sprites.Length == 1 || Arrange(sprites).Values.Max(place => place.Bottom) <= Tallest
            ? [sprites]
            : [.. Pages(sprites[..(sprites.Length / 2)]), .. Pages(sprites[(sprites.Length / 2)..])];

    static void WritePage(JobContext context, string path, IReadOnlyList<Sprite> sprites)
    {
        var places = Arrange(sprites);
        using var bitmap = new SKBitmap(places.Values.Max(p => p.Right), places.Values.Max(p => p.Bottom));
        using (var canvas = new SKCanvas(bitmap))
        {
            foreach (var (sprite, place) in places)
            {
                canvas.Save();
                canvas.ClipRect(place);
                canvas.Translate(place.Left, place.Top);
                sprite.Draw(canvas);
                canvas.Restore();
            }
        }
        context.Write(path + ".png", bitmap.ToPng());
        context.Write(
            path + ".sheet",
            string.Join('\n', sprites.Select(sprite => PlaceOf(sprite, places[sprite], bitmap)))
        );
    }

    /// <summary>Rows of equally high sprites, the highest first.</summary>
    static Dictionary<Sprite, SKRectI> Arrange(IReadOnlyList<Sprite> sprites)
    {
        var places = new Dictionary<Sprite, SKRectI>();
        var area = sprites.Sum(sprite => (long)(sprite.Width + Gap) * (sprite.Height + Gap));
        var width = Math.Clamp((int)Math.Sqrt(area * 1.1), sprites.Max(sprite => sprite.Width), Widest);
        var (x, y, row) = (0, 0, 0);
        foreach (var sprite in sprites.OrderByDescending(sprite => sprite.Height))
        {
            if (x + sprite.Width > width)
                (x, y, row) = (0, y + row + Gap, 0);
            places[sprite] = SKRectI.Create(x, y, sprite.Width, sprite.Height);
            x += sprite.Width + Gap;
            row = Math.Max(row, sprite.Height);
        }
        return places;
    }

    static SpritePlace PlaceOf(Sprite sprite, SKRectI at, SKBitmap page) =>
        new(sprite.Name, at.Left, at.Top, at.Width, at.Height)
        {
            Border = sprite.Border is { } b ? new Vector4(b.Left, b.Bottom, b.Right, b.Top) : Vector4.Zero,
            Pivot = sprite.Pivot is { } p ? new Vector2(p.X, p.Y) : new Vector2(0.5f),
            Ink = sprite.Ink?.ToColor32(),
            Repeats = sprite.Repeats,
            Overhang = sprite.Overhang,
            // Pieces and bombs fill the screen in every frame of a play, and a third of each is blank.
            Blank = sprite is { Width: Pieces.Side, Height: Pieces.Side } ? BlankOf(page, at) : default,
            SolidFrom = at.Width >= MinSolid && at.Height >= MinSolid ? SolidFrom(page, at, sprite.Border) : null,
        };

    /// <summary>The clear margins of a sprite, less one pixel on each side for its edge to be filtered against.</summary>
    static Vector4 BlankOf(SKBitmap page, SKRectI at)
    {
        var drawn = (
            from y in Enumerable.Range(at.Top, at.Height)
            from x in Enumerable.Range(at.Left, at.Width)
            where page.GetPixel(x, y).Alpha > 0
            select new Vector4(x - at.Left, at.Bottom - 1 - y, at.Right - 1 - x, y - at.Top)
        ).DefaultIfEmpty();
        return Vector4.Max(drawn.Aggregate(Vector4.Min) - Vector4.One, Vector4.Zero);
    }

    /// <summary>How far in from its edges a sprite is opaque, with one pixel more for the edge to be filtered against.</summary>
    static int? SolidFrom(SKBitmap page, SKRectI at, SKRectI? border)
    {
        var deepest = -1;
        for (var y = at.Top; y < at.Bottom; y++)
        {
            var row = page.GetPixelSpan().Slice(y * page.RowBytes, page.RowBytes);
            var fromSide = Math.Min(y - at.Top, at.Bottom - 1 - y);
            for (var x = at.Left; x < at.Right; x++)
            {
                if (row[4 * x + 3] < 255)
                    deepest = Math.Max(deepest, Math.Min(fromSide, Math.Min(x - at.Left, at.Right - 1 - x)));
            }
        }
        var most = border is { } b
            ? new[] { b.Left, b.Top, b.Right, b.Bottom }.Min()
            : Math.Min(at.Width, at.Height) / 4;
        return deepest + 2 <= most ? deepest + 2 : null;
    }
}
