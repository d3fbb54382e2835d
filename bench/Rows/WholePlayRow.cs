using Bench.Home;
using Bench.Puzzle;
using Engine;
using Game.Tests;
using Testing;

namespace Bench.Rows;

/// <summary>How much faster than life a play runs without a window, from GO until the board closes.</summary>
sealed class WholePlayRow : IRow
{
    /// <summary>The first play waits for the compiler.</summary>
    const int Plays = 3;

    public string Subject => "a whole play's time over real time, no window";

    public string Aim => "over 100";

    public Task<Finding> Measure()
    {
        var ratio = Enumerable.Range(1, Plays).Max(Run);
        return Task.FromResult(new Finding($"{ratio:0}", ratio > 100));
    }

    /// <summary>Counts the game and its soft bodies, but neither the player's thinking nor the tests' checks.</summary>
    static double Run(int seed)
    {
        FreshStart.Begin();
        using var play = TestPlay.Start(new PlaySetup { Seed = seed });
        var player = new ChainBuilder(Strength.Regular, seed);
        var (frames, milliseconds) = (0, 0.0);
        for (; TestPlay.Board.IsOpened; frames++)
        {
            player.Touch(frames);
            var start = ProcessorTime.OfThread;
            FrameLoop.FinishBackgroundWork();
            Runtime.Frame(FrameLoop.FrameTime, isPainted: false);
            milliseconds += ProcessorTime.OfThread - start;
        }
        return frames * FrameLoop.FrameTime * 1000 / milliseconds;
    }
}
