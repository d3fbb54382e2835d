using Bench.Sprites;
using Engine;
using Raylib_cs;

namespace Bench.Rows;

/// <summary>
/// The main thread's time for a frame of many sprites, against two others that draw the same ones. Each measurement has a
/// process of its own, since the software renderer only reads its settings once.
/// </summary>
sealed class SpriteRow(string subject, bool isDrawn) : IRow
{
    /// <summary>Has this program measure and print the times of the engine, raylib and MonoGame in milliseconds.</summary>
    public const string Argument = "--sprites";

    /// <summary>How much faster than the others the engine should be.</summary>
    const double Lead = 1.1;

    public static SpriteRow Whole { get; } = new("sprites a frame against raylib and MonoGame", isDrawn: true);

    /// <summary>What is left with a fast card: the work up to the driver.</summary>
    public static SpriteRow Undrawn { get; } = new("the same sprites without the software renderer", isDrawn: false);

    public string Subject => subject;

    public string Aim => $"{Lead} times as fast as both";

    public async Task<Finding> Measure()
    {
        var settings = isDrawn ? new Dictionary<string, string>() : new() { ["GALLIUM_NOOP"] = "1" };
        var times = await Workshop.ReadNumbers(Environment.ProcessPath!, Argument, settings);
        var (ours, raylib, monoGame) = (times[0], times[1], times[2]);
        return new Finding(
            $"{raylib / ours:0.00} and {monoGame / ours:0.00} times as fast ({ours:0.00} ms)",
            raylib >= Lead * ours && monoGame >= Lead * ours
        );
    }

    public static string MeasureHere()
    {
        Runtime.Start(new FolderSource(""));
        TimeSpan ours,
            raylib,
            monoGame;
        int height;
        using (var window = new GameWindow("sprites"))
        {
            // The first frame fits the picture into the window.
            window.Frame();
            height = Raylib.GetScreenHeight();
            (ours, raylib) = (EngineSprites.Measure(), RaylibSprites.Measure());
            // The sprites would otherwise be drawn along in the rows that follow.
            Runtime.End();
        }
        monoGame = MonoGameSprites.Measure(height);
        return string.Join(' ', ((TimeSpan[])[ours, raylib, monoGame]).Select(static time => time.TotalMilliseconds));
    }
}
