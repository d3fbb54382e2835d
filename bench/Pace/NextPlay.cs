using Engine;
using Game.Tests;
using Lumo;
using Testing;

namespace Bench.Pace;

/// <summary>
/// The way from one play's bell to the next GO, on the game's own clock. Loading takes no time there, and each button is
/// tapped as soon as it takes a tap.
/// </summary>
sealed class NextPlay
{
    /// <summary>The last bonus takes as long as the board is rich, so a few plays are needed for a fair mean.</summary>
    const int Plays = 4;

    /// <summary>What the way asks for: the grown characters, a skip, the celebrations, another play and its start.</summary>
    static readonly string[] Buttons =
    [
        "ButtonOk",
        "ButtonSkip",
        "DialogRoot2/ButtonNo",
        "DialogRoot1/ButtonYes",
        "ButtonCenter",
    ];

    /// <summary>The plays' news, whatever they have earned.</summary>
    readonly Action<PuzzleEndData> _setNews;

    NextPlay(Action<PuzzleEndData> setNews)
    {
        _setNews = setNews;
        FreshStart.Begin();
        using var game = TestGame.Start();
        game.Prepare(
            new()
            {
                WasHomeToday = true,
                Level = 20,
                Hearts = Plays + 1,
                Characters = new PlaySetup().Player.Characters,
            }
        );
        game.GoHome();
        game.TapUntil(["ButtonCenter"], IsAtGo);
        for (var play = 0; play < Plays; play++)
            Go(game, play);
    }

    /// <summary>Seconds from the closed board to the first window.</summary>
    public double ToFirstWindow { get; private set; }

    /// <summary>Seconds from the closed board to the next open one.</summary>
    public double ToGo { get; private set; }

    public double Windows { get; private set; }

    public static NextPlay AfterNothing() => new(static play => SetNews(play, levels: 0, missions: 0));

    public static NextPlay AfterLevelAndMissions() => new(static play => SetNews(play, levels: 1, missions: 2));

    static bool IsAtGo() => Scenes.Get<PuzzleManager>() is { IsOpened: true };

    static void SetNews(PuzzleEndData play, int levels, int missions)
    {
        var growth = play.UserGrowth;
        (growth.IsHighScore, growth.After.LV) = (false, growth.Before.LV + levels);
        play.RankUp = null;
        play.ClearMission = new() { NormalMissionList = Common.Inst.Data.Mission.NormalMissionList[..missions] };
    }

    void Go(TestGame game, int seed)
    {
        TestPlay.LetPlay(new Thrifty(new ChainBuilder(Strength.Regular, seed)), touches: []);
        var (bell, opened) = (Time.RealNow, DialogManager.Inst.OpenedCount);
        FrameLoop.FramesUntil(static () => TestPlay.Board.DataAdapter.IsReported, game.Describe);
        _setNews(TestPlay.Board.DataAdapter.EndData!);
        FrameLoop.FramesUntil(() => DialogManager.Inst.OpenedCount > opened, game.Describe);
        ToFirstWindow += (Time.RealNow - bell) / Plays;
        game.TapUntil(Buttons, IsAtGo);
        ToGo += (Time.RealNow - bell) / Plays;
        Windows += (DialogManager.Inst.OpenedCount - opened) / (double)Plays;
    }
}
