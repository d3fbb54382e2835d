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
    /// <summary>The last bonus takes as long as the board is rich, and a poor one gets none.</summary>
    const int Plays = 5;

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

    readonly List<(double ToFirstWindow, double ToGo, int Windows)> _ways = [];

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

    /// <summary>Seconds from the closed board to the first window, in the middle of all plays.</summary>
    public double ToFirstWindow => _ways.Select(static way => way.ToFirstWindow).Order().ElementAt(Plays / 2);

    /// <summary>Seconds from the closed board to the next open one.</summary>
    public double ToGo => _ways.Select(static way => way.ToGo).Order().ElementAt(Plays / 2);

    public int Windows => _ways[0].Windows;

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
        FrameLoop.FramesUntil(static () => TestPlay.Board.DataAdapter.IsReported);
        _setNews(TestPlay.Board.DataAdapter.EndData!);
        FrameLoop.FramesUntil(() => DialogManager.Inst.OpenedCount > opened);
        var toFirstWindow = Time.RealNow - bell;
        // A skip counts as soon as the score does.
        game.TapUntil(["ButtonOk"], static () => Scenes.Get<ResultDialog>() is { TotalScore.Value: > 0 });
        game.TapUntil(Buttons, IsAtGo);
        _ways.Add((toFirstWindow, Time.RealNow - bell, DialogManager.Inst.OpenedCount - opened));
    }
}
