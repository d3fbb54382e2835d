using Engine.Packages;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>Makes pictures of ".scene" files, and movies of ".movie" files.</summary>
public sealed class StageMaker : IMaker
{
    const int FramesPerSecond = 24;
    const int Quality = 80;

    /// <summary>A movie's frames are this much smaller than its stage; a window is hardly ever larger.</summary>
    const float FrameScale = 0.75f;

    /// <summary>How long a shot goes over into the next.</summary>
    const float Blend = 0.2f;

    public IEnumerable<Job> Plan(Shelf shelf) =>
        [
            .. shelf.SourcesOf(".scene").Select(path => new Job(path, DrawPicture)),
            .. shelf.SourcesOf(".movie").Select(path => new Job(path, DrawMovie)),
        ];

    static void DrawPicture(Bench bench)
    {
        var scene = new Scene(bench);
        if (bench.Mistakes.Count > 0)
            return;
        using var bitmap = new SKBitmap(scene.Size.Width, scene.Size.Height);
        using (var canvas = new SKCanvas(bitmap))
            scene.Shots[0].Perform(canvas, 0);
        bench.Write(Shelf.PlaceOf(bench.Source) + ".png", bitmap.ToPng());
    }

    /// <summary>
    /// A movie is a package of its frames, "0000.jpg" and on, and a text "info" with the frames a second, their number
    /// and their size. A sound made under the movie's own path goes with it.
    /// </summary>
    static void DrawMovie(Bench bench)
    {
        var scene = new Scene(bench);
        if (bench.Mistakes.Count > 0)
            return;
        var count = (int)(scene.Shots.Sum(shot => shot.Length) * FramesPerSecond);
        var size = new SKSizeI((int)(scene.Size.Width * FrameScale), (int)(scene.Size.Height * FrameScale));
        var entries = new KeyValuePair<string, byte[]>[count + 1];
        entries[count] = new(
            "info",
            System.Text.Encoding.UTF8.GetBytes($"{FramesPerSecond} {count} {size.Width} {size.Height}\n")
        );
        Parallel.For(0, count, frame =>
            entries[frame] = new($"{frame:0000}.jpg", DrawFrame(scene, size, (float)frame / FramesPerSecond))
        );
        var place = Shelf.PlaceOf(bench.Source);
        IEnumerable<KeyValuePair<string, byte[]>> sound = bench.Find(place + ".ogg") is { } bytes
            ? [new("sound.ogg", bytes)]
            : [];
        bench.Write(place + ".mp4", PackageWriter.Write(entries.Concat(sound)));
    }

    static byte[] DrawFrame(Scene scene, SKSizeI size, float time)
    {
        using var bitmap = new SKBitmap(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(FrameScale);
            var start = 0f;
            foreach (var shot in scene.Shots)
            {
                // Each shot comes in over the one before it.
                if (time >= start && time < start + shot.Length + Blend)
                {
                    using var paint = new SKPaint
                    {
                        Color = SKColors.White.WithAlpha(
                            (byte)(255 * (start == 0 ? 1 : Math.Min(1, (time - start) / Blend)))
                        ),
                    };
                    canvas.SaveLayer(paint);
                    shot.Perform(canvas, time - start);
                    canvas.Restore();
                }
                start += shot.Length;
            }
        }
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }
}
