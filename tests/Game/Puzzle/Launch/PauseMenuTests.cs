using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class PauseMenuTests : IDisposable
{
    readonly TestPlay _play = Start();

    TestGame Game => _play.Game;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_pause_stops_the_play_and_keeps_the_volumes_that_were_set()
    {
        Pause();
        var clocks = (Board.GameTime.Value, Board.Status.GamePlayTime);
        Game.Find<Slider>("SliderBGM").Value = 37.8f;
        Game.WaitFor("ButtonRedo").Tap();
        Game.WaitFor("DialogRoot2/ButtonNo").Tap();
        TestGame.Pass(2);
        Assert.Equal(clocks, (Board.GameTime.Value, Board.Status.GamePlayTime));

        Game.WaitFor("ButtonContinue").Tap();
        FramesUntil(() => Board.GameTime.Value < clocks.Value && Board.Status.GamePlayTime > clocks.GamePlayTime);
        Game.Restart();
        Assert.Equal(37, Common.Inst.AppData.SoundBGM);
    }

    [Fact]
    public void The_clock_does_not_run_out_behind_a_pause_in_its_last_frame()
    {
        Game.Find<Button>("ButtonPause").Clicked.Add(() => Board.GameTime.Init(0.001f));
        Pause();
        Assert.Equal((true, 0.001f), (Board.IsOpened, Board.GameTime.Value));
    }

    [Fact]
    public void Minimising_pauses_a_running_play_once_but_not_its_GO()
    {
        Minimise();
        Assert.Equal((1, 0), (Time.Scale, DialogManager.Inst.CurrentDialogNum));

        FramesUntil(() => PuzzleLaunchManager.Inst!.IsInGame);
        Minimise();
        Minimise();
        Assert.Equal((0, 1), (Time.Scale, DialogManager.Inst.CurrentDialogNum));
        Game.WaitFor("ButtonContinue");
    }

    [Theory]
    [InlineData("ButtonRedo", "やり直します", AppDefine.DisplayMode.PUZZLE_SETUP)]
    [InlineData("ButtonHome", "あきらめて", AppDefine.DisplayMode.ROOM)]
    public void A_play_that_is_left_in_its_last_moment_is_neither_prolonged_nor_paid(
        string button,
        string question,
        AppDefine.DisplayMode arrival
    )
    {
        Pause();
        (Common.Inst.Data.UserRecordData.CurrentHighScore, Board.Score.Value) = (1000, 1000);
        Board.GameTime.Init(0.1f);
        Game.WaitFor(button).Tap();
        Game.WaitForText(question);
        Game.WaitFor("DialogRoot2/ButtonYes").Tap();

        FramesUntil(() => HomeManager.Inst is not null || Board is { UnderTimeExtentionDialog: true });
        FramesUntil(() => HomeManager.Inst!.GetDisplayMode() == arrival);
        Assert.Equal((1, 0, 4), (Time.Scale, Game.Stored.Scores.Plays, Game.Stored.Hearts.Count));
    }

    [Fact]
    public void A_play_is_paid_after_a_pause_that_has_outlasted_the_sign_in()
    {
        Pause();
        Accounts.OutlastSignIn();
        Game.WaitFor("ButtonContinue").Tap();
        Board.GameTime.Init(0.5f);

        _play.Finish(Replay.Nothing);
        Assert.Equal(1, Game.Stored.Scores.Plays);
    }

    [Fact]
    public void The_time_of_a_play_counts_towards_the_next_heart()
    {
        // Only home would have told of this, and a test's play begins without it.
        Common.Inst.Data.User.APMax = 5;
        Pause();
        FreshStart.SetDate(Time.Date.AddMinutes(16));
        Game.WaitFor("ButtonRedo").Tap();
        Game.WaitFor("DialogRoot2/ButtonYes").Tap();

        FramesUntil(() => Scenes.Get<PuzzleSetupDialog>() is not null);
        Assert.Equal(5, Common.Inst.Data.User.AP);
    }

    static void Minimise()
    {
        Runtime.Pause();
        Runtime.Pause(paused: false);
        Frames(5);
    }

    void Pause()
    {
        FramesUntil(() => PuzzleLaunchManager.Inst!.IsInGame);
        Game.WaitFor("ButtonPause").Tap();
        Game.WaitFor("ButtonContinue");
    }
}
