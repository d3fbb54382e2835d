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

    public IEnumerable<Job> Plan(Shelf shelf) =>
        [
            .. shelf.SourcesOf(".sprites").Select(path => new Job(path, DrawSheet)),
            .. shelf
                .SourcesOf(".svg")
                .Where(path => !Parts.Any(path.StartsWith))
                .Select(path => new Job(path, DrawSvg)),
        ];

    static void DrawSheet(Bench bench)
    {
        var easel = new Easel(bench);
        var sprites = new List<Sprite>();
        bench.ForEachLine(bench.Source, line =>
        {
            var recipe = line.Choose("recipe", line.Word("the recipe"), Recipes.All);
            sprites.AddRange(recipe(line, easel));
            line.End();
        });
        if (bench.Mistakes.Count == 0)
            Sheet.Write(bench, Shelf.PlaceOf(bench.Source), sprites);
    }

    static void DrawSvg(Bench bench)
    {
        var picture = Easel.Load(bench.Read(bench.Source));
        if (picture is null)
            throw new MistakeException(new Mistake(bench.Source, 0, "is no SVG drawing"));
        var size = picture.CullRect.Size.ToSizeI();
        using var bitmap = new SKBitmap(size.Width, size.Height);
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPicture(picture);
        bench.Write(Shelf.PlaceOf(bench.Source) + ".png", bitmap.ToPng());
    }
}
