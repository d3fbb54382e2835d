/*
 * Plans one job for each ".sprites" source and one for each SVG drawing outside the folders in
 * Parts. A sheet's job gathers the sprites of its lines and writes them together, while a
 * drawing's job renders straight to a PNG. Both name their output by the place of their source.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// Draws pictures: a file of recipes, ending in ".sprites", becomes a sheet, and a drawing, ending in ".svg", a picture
/// of its own.
/// </summary>
public sealed class PictureMaker : IMaker
{
    /// <summary>Drawings that other makers use.</summary>
    static readonly string[] Parts = ["content/icons/", "content/drawings/", "content/furniture/"];

    public IEnumerable<Job> Plan(FileStore store) =>
        [
            .. store.SourcesOf(".sprites").Select(path => new Job(path, DrawSheet)),
            .. store
                .SourcesOf(".svg")
                .Where(path => !Parts.Any(path.StartsWith))
                .Select(path => new Job(path, DrawSvg)),
        ];

    static void DrawSheet(JobContext context)
    {
        var easel = new Easel(context);
        var sprites = new List<Sprite>();
        context.ForEachLine(context.Source, line =>
        {
            // Recipes such as DrawItem are iterators that read their words only while enumerated,
            // so AddRange has to come before End.
            sprites.AddRange(Recipes.Read(line, easel));
            line.End();
        });
        if (context.Mistakes.Count == 0)
            Sheet.Write(context, FileStore.PlaceOf(context.Source), sprites);
    }

    static void DrawSvg(JobContext context)
    {
        var picture = Easel.Load(context.Read(context.Source));
        if (picture is null)
            throw new MistakeException(new Mistake(context.Source, 0, "is no SVG drawing"));
        // Fractions are cut off: a drawing of 100.6 by 50 gives 100 by 50 pixels.
        var size = picture.CullRect.Size.ToSizeI();
        using var bitmap = new SKBitmap(size.Width, size.Height);
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPicture(picture);
        context.Write(FileStore.PlaceOf(context.Source) + ".png", bitmap.ToPng());
    }
}
