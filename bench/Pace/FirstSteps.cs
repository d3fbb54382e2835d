using Engine;
using Game.Tests;
using Lumo;
using Testing;

namespace Bench.Pace;

/// <summary>
/// The way of a new player from the title to the free home, on the game's own clock. Everything is read before it is
/// tapped away, and a free play lies on the way.
/// </summary>
sealed class FirstSteps
{
    const float SecondsPerLetter = 0.09f;
    const float SecondsToLook = 0.5f;

    readonly HashSet<string> _read = [];

    public FirstSteps()
    {
        FreshStart.Begin();
        using var game = TestGame.Start(fresh: true);
        game.WaitFor("DorvButtonRoot/ButtonGuestLogin");
        var start = Time.RealNow;
        FrameLoop.FrameEnded += CountTaps;
        game.SignInAsGuest();
        game.WaitFor("DialogRoot2/ButtonYes");
        Read();
        game.WaitFor("Button_ui_title_start").Tap();
        game.WaitForScene(AppDefine.SceneName.Home);
        GuidedPlayer.FollowUntil(() =>
        {
            if (IsFree())
                return true;
            Read();
            return false;
        });
        FrameLoop.FrameEnded -= CountTaps;
        Minutes = (Time.RealNow - start) / 60;
    }

    public double Minutes { get; }

    public int Taps { get; private set; }

    static bool IsFree() => Common.Inst.Data.User.IsPastIntro && HomeManager.Inst is { Initialized: true };

    void CountTaps()
    {
        foreach (var touch in Input.Touches)
            Taps += touch.Phase == TouchPhase.Began ? 1 : 0;
    }

    void Read()
    {
        var letters = FrameLoop
            .ShownTexts.Where(_read.Add)
            .Sum(static text => text.Count(static letter => letter > '\u3000'));
        if (letters > 0)
            TestGame.Pass(SecondsToLook + letters * SecondsPerLetter);
    }
}
