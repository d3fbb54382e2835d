using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class LessonTests
{
    static TutorialPuzzleManager Teacher => TutorialPuzzleManager.Inst!;

    static bool IsHome => HomeManager.Inst is not null;

    /// <summary>The lessons are over, and the play is the player's own.</summary>
    static bool IsFreePlay =>
        TutorialPuzzleManager.Inst is { Step: 50, IsTeaching: false } && !SceneChanger.Inst.IsLoading;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 15)]
    [InlineData(3, 30)]
    public void The_five_lessons_lead_into_a_play_that_keeps_what_they_earned_whatever_is_tapped_before(
        int seed,
        int idleTaps
    )
    {
        using var lesson = Lesson.Start(step: 10, isSequential: true, seed: seed);
        var steps = new List<int>();
        foreach (var next in (int[])[20, 30, 40, 50])
        {
            lesson.TapAround(idleTaps);
            lesson.FollowUntil(() => Teacher.Step == next);
            steps.Add(lesson.Game.Stored.TutorialStep);
            Assert.Null(TestGame.Find("Refresh"));
        }
        lesson.TapAround(idleTaps);
        lesson.FollowUntil(static () => IsFreePlay);
        Assert.True(TestGame.CanTouch("ButtonRefresh"));
        Assert.Equal([20, 30, 40, 50], steps);
        Assert.Equal(
            Enumerable.Range(6, 9).Select(static number => $"INFLOW_SEQUENTIAL TUTORIAL_{number}"),
            PlatformTest
                .ReadLog("analytics.log")
                .Select(static line => line.TrimEnd())
                .Where(static line => line.Contains("TUTORIAL_"))
        );
        Assert.Equal(60, Math.Round(Board.GameTime.Value));
        Assert.True(Board.Score.Value > 0 && Board.Coin.Value > 0);

        Assert.Equal(60, LetPlay(Replay.Nothing, []), tolerance: 0.5);
        lesson.FollowUntil(static () => Scenes.Get<ResultGrowthPieceDialog>() is not null);
        Assert.Equal(60, lesson.Game.Stored.TutorialStep);
    }

    [Fact]
    public void The_long_chain_earns_more_than_all_that_was_done_for_it()
    {
        using var lesson = Lesson.Start(step: 20);
        lesson.FollowUntil(static () => Board.Status.MaxChain == 5);
        Settle();
        var before = Board.Score.Value;
        lesson.FollowUntil(static () => Board.Status.MaxExplodeBombCount == 5);
        Settle();
        Assert.True(Board.Score.Value - before > before, $"{before} before, {Board.Score.Value} after");
    }

    [Fact]
    public void A_skill_of_the_fevers_last_moment_ends_with_the_lesson()
    {
        using var lesson = Lesson.Start(step: 40, isSequential: true);
        lesson.FollowUntil(static () => Board.Fever.IsFever);
        var ratio = Board.Settings.SkillScoreUpRatio;
        Board.ActiveSkill.OpenActiveSkill(duration: 6000);
        Board.Settings.SkillScoreUpRatio = ratio + 1;
        lesson.FollowUntil(static () => IsFreePlay);
        Assert.Equal(ratio, Board.Settings.SkillScoreUpRatio);
    }

    [Theory]
    [InlineData(10, 0)]
    [InlineData(20, 1)]
    [InlineData(40, 2)]
    public void A_lesson_taken_again_leads_back_to_its_page(int step, int page)
    {
        using var lesson = Lesson.Start(step, player: "regular");
        var stored = lesson.Game.Stored.TutorialStep;
        lesson.FollowUntil(static () => IsHome);
        lesson.Game.WaitFor("ButtonPlay");
        Assert.Equal(stored, lesson.Game.Stored.TutorialStep);
        Assert.Equal(page, Scenes.Get<PagingScrollRect>()!.CurrentPage);
    }

    [Fact]
    public void A_lesson_taken_again_whose_save_finds_the_game_out_of_date_leads_to_the_title()
    {
        using var lesson = Lesson.Start(step: 10, player: "regular");
        lesson.Game.RefuseOnce("Home/setTutorialStep", (int)ResultCode.MASTER_DATA_VERSION_UP);
        lesson.FollowUntil(static () => Scenes.Get<ErrorDialog>() is not null);
        lesson.Game.WaitFor("PanelDialog/ButtonClose").Tap();
        lesson.Game.WaitForScene("Title");
    }

    [Fact]
    public void The_last_save_that_finds_the_game_out_of_date_leads_to_the_title_past_the_growth()
    {
        using var lesson = Lesson.Start(step: 50, isSequential: true);
        lesson.FollowUntil(static () => IsFreePlay);
        lesson.Game.RefuseOnce("Home/setTutorialStep", (int)ResultCode.MASTER_DATA_VERSION_UP);
        Board.GameTime.Init(0.5f);
        lesson.Game.WaitFor("PanelDialog/ButtonClose").Tap();
        TestGame.Pass(0.2f);
        Assert.Null(Scenes.Get<ResultGrowthPieceDialog>());
        lesson.Game.WaitForScene("Title");
    }

    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(40)]
    public void A_restless_finger_finds_the_way_out_of_a_lesson(int step)
    {
        using var lesson = Lesson.Start(step, player: "regular");
        new RestlessFinger(lesson.Game, seed: step).Run(rounds: 1);
    }

    [Fact]
    public void A_refused_save_keeps_nobody_from_the_next_lesson()
    {
        using var lesson = Lesson.Start(step: 10, isSequential: true);
        lesson.Game.RefuseOnce("Home/setTutorialStep");
        lesson.FollowUntil(static () => Scenes.Get<ErrorDialog>() is not null);
        lesson.Game.WaitFor("PanelDialog/ButtonClose").Tap();
        lesson.FollowUntil(static () => Teacher.Step == 30);
        Assert.Equal(30, lesson.Game.Stored.TutorialStep);
    }

    [Fact]
    public void Home_leads_back_to_the_lesson_that_was_left()
    {
        using var game = TestGame.Start("newcomer");
        game.Prepare(new() { Name = "あたらし", TutorialStep = 30 });
        game.Restart();
        game.WaitFor("Button_ui_title_start").Tap();
        FramesUntil(static () => TutorialPuzzleManager.Inst is { IsTeaching: true });
        Assert.Equal(30, Teacher.Step);
    }

    [Fact]
    public void A_lesson_that_began_without_a_connection_is_uncovered()
    {
        using var game = TestGame.Start("newcomer");
        ExpectError("NetworkAccess failed");
        game.Prepare(new() { Name = "あたらし", TutorialStep = 30 });
        game.WaitFor("Button_ui_title_start").Tap();
        FramesUntil(static () => Board.OrNone() is not null);
        game.StopServer();
        game.WaitForText("ネットワークエラー");
        game.StartServer();
        game.WaitFor("ButtonClose").Tap();
        GuidedPlayer.FollowTo(40);
    }

    [Fact]
    public void A_hint_waits_for_minutes_and_while_the_window_is_away()
    {
        using var lesson = Lesson.Start(step: 20);
        lesson.FollowUntil(static () => Picture().Count(row => row.Contains('B')) > 0);
        Settle();
        var (board, message) = (Picture(), Teacher.Message);
        Runtime.Pause();
        Runtime.Pause(paused: false);
        Frames(1000, seconds: 0.3f);
        Assert.Equal((60, message), (Math.Round(Board.GameTime.Value), Teacher.Message));
        Assert.Equal(board, Picture());
        lesson.FollowUntil(static () => IsHome);
    }

    [Fact]
    public void Without_a_script_the_play_is_an_ordinary_one()
    {
        using var lesson = Lesson.Start(mission: 999);
        FramesUntil(static () => Board.IsOpened);
        Settle();
        Assert.Equal(Places.Length, Scripting.Pieces().Count);
        Tap(Board.DrawLotsPieceList(PuzzleManager.TargetPieceType.UNION_CORE, 1)[0]);
        FramesUntil(static () => Board.Status.BombCount == 1 && Board.GameTime.Value < 60);
    }

    [Fact]
    public void The_board_fills_behind_a_page_and_a_second_page_is_ignored()
    {
        using var lesson = Lesson.Start(step: 20);
        FramesUntil(static () => Scenes.Get<HowToPlayDialog>() is not null);
        Teacher.OpenHowToPlayDialog("tutorial_0040", "tutorial_0040");
        Settle();
        Assert.Equal((true, 1), (Teacher.IsOpenDialog, DialogManager.Inst.CurrentDialogNum));
        lesson.FollowUntil(static () => !Teacher.IsOpenDialog);
    }
}
