using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>Makes pictures of ".scene" files.</summary>
public sealed class SceneMaker : IMaker
{
    public IEnumerable<Job> Plan(Shelf shelf) => shelf.SourcesOf(".scene").Select(path => new Job(path, Make));

    static void Make(Bench bench)
    {
        var scene = new Scene(bench);
        if (bench.Mistakes.Count > 0)
            return;
        using var bitmap = new SKBitmap(scene.Size.Width, scene.Size.Height);
        using (var canvas = new SKCanvas(bitmap))
            scene.Perform(canvas, 0);
        bench.Write(Shelf.PlaceOf(bench.Source) + ".png", bitmap.ToPng());
    }
}
