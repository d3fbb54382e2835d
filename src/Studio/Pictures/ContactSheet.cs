using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Shows built sprites side by side with their names, for looking at them.</summary>
public static class ContactSheet
{
    const int Width = 1600;
    const int Gap = 14;
    const int NameHeight = 14;

    public static void Write(string folder, string part, string file)
    {
        var sprites = BuiltSprites.In(folder).Where(s => s.Name.Contains(part) || s.Sheet.Contains(part)).ToList();
        var places = new List<SKPointI>();
        var (x, y, row) = (Gap, Gap, 0);
        foreach (var (_, _, place) in sprites)
        {
            var width = Math.Max(place.Width, 90);
            if (x + width > Width && x > Gap)
                (x, y, row) = (Gap, y + row + Gap + NameHeight, 0);
            places.Add(new SKPointI(x, y));
            x += width + Gap;
            row = Math.Max(row, place.Height);
        }
        Draw(sprites, places, y + row + Gap + NameHeight, file);
    }

    static void Draw(List<BuiltSprite> sprites, List<SKPointI> places, int height, string file)
    {
        using var bitmap = new SKBitmap(Width, height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Rgb(0xf3d3bb));
        using var font = Fonts.Heavy(9);
        using var ink = Drawing.Fill(Palette.Ink);
        foreach (var sheet in sprites.Zip(places).GroupBy(pair => pair.First.Sheet))
        {
            using var picture = SKImage.FromEncodedData(sheet.Key);
            foreach (var ((_, name, source), place) in sheet)
            {
                var target = SKRect.Create(place.X, place.Y, source.Width, source.Height);
                canvas.DrawImage(picture, source, target, SKSamplingOptions.Default);
                canvas.DrawText(name, place.X, target.Bottom + 10, SKTextAlign.Left, font, ink);
            }
        }
        File.WriteAllBytes(file, bitmap.ToPng());
    }
}
