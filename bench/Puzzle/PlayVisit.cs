using Bench.Home;
using Engine;
using Game.Tests;
using Testing;

namespace Bench.Puzzle;

/// <summary>A regular player's play in a window, and what it costs this machine.</summary>
sealed class PlayVisit
{
    readonly ChainBuilder _player = new(Strength.Regular, seed: 1);

    public PlayVisit()
    {
        FreshStart.Begin();
        using var window = new GameWindow("play");
        FrameLoop.IsPainting = false;
        using var play = TestPlay.Start();
        FrameLoop.IsPainting = true;
        window.Frame();
        TestGame.Pass(seconds: 1);
        var (board, lockStep, collections) = (TestPlay.Board, Background.LockStep, GC.CollectionCount(2));
        // The soft bodies get their own thread, as they do outside tests.
        FrameLoop.FinishBackgroundWork();
        Background.LockStep = null;
        board.GameTime.Init(999);
        Idle = FrameCosts.Measure();
        board.Settings.IsFeverIgnore = true;
        Ordinary = FrameCosts.Measure(Tap);
        (board.Settings.IsFeverIgnore, board.Settings.IsFeverAlways) = (false, true);
        board.Fever.OpenFever(isTimeAdd: false);
        Fever = FrameCosts.Measure(Tap);
        FullCollections = GC.CollectionCount(2) - collections;
        Background.LockStep = lockStep;
    }

    /// <summary>The clock runs and the hint pulses, but nothing begins.</summary>
    public FrameCosts Idle { get; }

    public FrameCosts Ordinary { get; }

    public FrameCosts Fever { get; }

    /// <summary>How often the second generation was collected in that whole minute.</summary>
    public int FullCollections { get; }

    void Tap() => _player.Touch(Time.FrameCount);
}
