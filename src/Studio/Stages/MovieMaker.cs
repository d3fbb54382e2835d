using System.Text;
using Engine;
using SkiaSharp;
using Studio.Building;

namespace Studio.Stages;

/// <summary>
/// Makes movies of ".movie" files: packages of their frames, "0000.jpg" and on, and a text "info" with the frames a
/// second, their number and their size. A sound made under the movie's own path goes with it.
/// </summary>
public sealed class MovieMaker : IMaker
{
    const int FramesPerSecond = 24;
    const int Quality = 80;

    /// <summary>The frames' size as a share of the stage's; a window is seldom larger.</summary>
    const float Scale = 0.75f;

    public IEnumerable<Job> Plan(FileStore store) => store.SourcesOf(".movie").Select(path => new Job(path, Make));

    static void Make(JobContext context)
    {
        var scene = new Scene(context);
        if (context.Mistakes.Count > 0)
            return;
        var frames = new byte[(int)(scene.Length * FramesPerSecond)][];
        var size = new SKSizeI((int)(scene.Size.Width * Scale), (int)(scene.Size.Height * Scale));
        Parallel.For(0, frames.Length, i => frames[i] = Draw(scene, size, (float)i / FramesPerSecond));

        var info = $"{FramesPerSecond} {frames.Length} {size.Width} {size.Height}\n";
        var entries = new Dictionary<string, byte[]> { ["info"] = Encoding.UTF8.GetBytes(info) };
        for (var i = 0; i < frames.Length; i++)
            entries.Add($"{i:0000}.jpg", frames[i]);
        var place = FileStore.PlaceOf(context.Source);
        if (context.Find(place + ".ogg") is { } sound)
            entries.Add("sound.ogg", sound);
        context.Write(place + ".mp4", PackageWriter.Write(entries));
    }

    static byte[] Draw(Scene scene, SKSizeI size, float time)
    {
        using var bitmap = new SKBitmap(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Scale);
            scene.Perform(canvas, time);
        }
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }
}
