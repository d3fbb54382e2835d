using System.Numerics;
using Engine;
using Game.Tests;
using Lumo;
using Raylib_cs;
using Testing;

namespace Bench.Home;

/// <summary>How long the player waits between lifting the finger off "play" and seeing the setup, its command included.</summary>
static class TapDelay
{
    const int Rounds = 9;

    /// <summary>The median in milliseconds, after a first opening that has loaded the pictures.</summary>
    public static double Measure(TestGame game)
    {
        var point = game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("DialogRoot1");
        Close(game);
        return Enumerable.Range(0, Rounds).Select(_ => OpenAndClose(game, point)).Order().ElementAt(Rounds / 2);
    }

    static double OpenAndClose(TestGame game, Vector2 point)
    {
        Input.Press(point);
        FrameLoop.Frames(2);
        // A software renderer puts its drawing off until the swap: the frames so far must not be paid for below.
        Raylib.SwapScreenBuffer();
        Input.Release(point);
        var waited = 0.0;
        while (DialogManager.Inst.CurrentDialogNum == 0)
            waited += TimeOfFrame();
        Close(game);
        return waited;
    }

    static void Close(TestGame game)
    {
        game.WaitFor("ButtonLeft").Tap();
        TestGame.Pass(seconds: 1);
    }

    /// <summary>
    /// The main thread's processor time, background work included; the floors tell what drawing costs. A frame that is
    /// done early still lasts until the next is due.
    /// </summary>
    static double TimeOfFrame()
    {
        var start = ProcessorTime.OfThread;
        FrameLoop.FinishBackgroundWork();
        Runtime.Frame(FrameLoop.FrameTime);
        Raylib.SwapScreenBuffer();
        return Math.Max(ProcessorTime.OfThread - start, FrameLoop.FrameTime * 1000);
    }
}
