using System.Diagnostics;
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

    /// <summary>The median, in milliseconds. The first opening, which loads the pictures, falls out of it.</summary>
    public static double Measure(TestGame game) =>
        Enumerable.Range(0, Rounds).Select(_ => OpenAndClose(game)).Order().ElementAt(Rounds / 2);

    static double OpenAndClose(TestGame game)
    {
        var point = ShownObject.PointToTouch(HomeManager.Inst!.FooterController.ButtonCenter.Object)!.Value;
        Engine.Input.Press(point);
        FrameLoop.Frames(2);
        Engine.Input.Release(point);
        var waited = 0.0;
        while (DialogManager.Inst.CurrentDialogNum == 0)
            waited += TimeOfFrame();
        game.WaitFor("ButtonLeft").Tap();
        TestGame.Pass(seconds: 0.5f);
        return waited;
    }

    /// <summary>A frame that is done early still lasts until the next is due.</summary>
    static double TimeOfFrame()
    {
        var start = Stopwatch.GetTimestamp();
        FrameLoop.FinishBackgroundWork();
        Runtime.Frame(FrameLoop.FrameTime);
        Raylib.SwapScreenBuffer();
        return Math.Max(Stopwatch.GetElapsedTime(start).TotalMilliseconds, FrameLoop.FrameTime * 1000);
    }
}
