using Bench.Sprites;
using Engine;
using Raylib_cs;

namespace Bench.Rows;

/// <summary>The main thread's time for a frame of many sprites, against two others that draw the same ones.</summary>
sealed class SpriteRow : IRow
{
    public string Subject => "sprites a frame against raylib and MonoGame";

    public string Aim => "ahead of both";

    public Task<Finding> Measure()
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
        return Task.FromResult(
            new Finding(
                $"{raylib / ours:0.00} and {monoGame / ours:0.00} times as fast ({ours.TotalMilliseconds:0.00} ms)",
                ours < raylib && ours < monoGame
            )
        );
    }
}
