using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>Makes pictures of ".scene" files.</summary>
public sealed class SceneMaker : IMaker
{
    public IEnumerable<Job> Plan(FileStore store) => store.SourcesOf(".scene").Select(path => new Job(path, Make));

    static void Make(JobContext context)
    {
        var scene = new Scene(context);
        if (context.Mistakes.Count > 0)
            return;
        using var bitmap = new SKBitmap(scene.Size.Width, scene.Size.Height);
        using (var canvas = new SKCanvas(bitmap))
            scene.Perform(canvas, 0);
        context.Write(FileStore.PlaceOf(context.Source) + ".png", bitmap.ToPng());
    }
}
