/*
 * Tests the developer's panel for the puzzle inside a running play. The constructor adds the tools
 * from their template, since the play starts without them. Open shows the panel, and Field, Switch
 * and Type reach its inputs by name. Most checks compare three things: the text in the panel, the
 * board's settings and the scale of time, which is 0 while the panel is open.
 */
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class PuzzleToolTests : IDisposable
{
    readonly TestPlay _play = Start();

    public PuzzleToolTests()
    {
        Assert.Null(Scenes.Find("ButtonDebug"));
        Template.Load("DevTools/Puzzle/Tools")!.Create();
        TestGame.Pass(2);
    }

    TestGame Game => _play.Game;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void What_is_typed_is_kept_within_its_range_and_takes_effect_when_the_panel_closes()
    {
        Board.Score.Value = 500;
        Open();
        Game.WaitFor("ButtonCloseDebug").Tap();
        // Closing without an edit leaves the score alone and lets time run again.
        Assert.Equal((1, 500), (Time.Scale, Board.Score.Value));

        Open();
        Assert.Equal(
            ("3", "0.715", $"{TestGame.Tables.Puzzle.Score.Spark / 1000f}"),
            (Field("PieceUnionCount").Text, Field("PieceWidth").Text, Field("Server_SparkScoreRatio").Text)
        );
        (string Name, string Typed, string Shown)[] edits =
        [
            ("PuniFriction", "abc", "5"),
            ("PuniStiffness", "NaN", "500"),
            ("TimeScale", "2", "2"),
            ("GameTime", "2000", "999"),
            ("PieceUnionCount", "0", "1"),
            ("BattleBehindShieldDiff", "-60", "-48"),
            ("BattleGaugeMax", "1.5", "100"),
        ];
        // Type returns what the field shows afterwards. Text that is no number, "NaN" included,
        // gives way to the value before, and numbers out of range go to the nearest limit: 2000
        // becomes 999 and -60 becomes -48.
        Assert.All(edits, edit => Assert.Equal(edit.Shown, Type(edit.Name, edit.Typed)));
        // The 2 typed as TimeScale must wait until the panel closes.
        Assert.Equal(0, Time.Scale);

        Game.WaitFor("ButtonCloseDebug").Tap();
        // After an edit the score starts again at 0. PieceUnionCount is shown one higher than it
        // is kept, so the 1 in the field is a 0 in the settings.
        Assert.Equal((2, 0, 0), (Time.Scale, Board.Score.Value, Board.Settings.PieceUnionCount));
        // The clock may already have run for a moment.
        Assert.InRange(Board.GameTime.Value, 998, 999);
        Scenes.Load(AppDefine.SceneName.Empty);
        Frames(5);
        // The scale belongs to the play and must not last into the next scene.
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Switches_rule_out_what_contradicts_them()
    {
        Open();
        // Neither of the two may be open to input at first.
        Assert.False(Field("Prefs_PomScoreRatio").Interactable || Switch("IsScoreLogToFile").Interactable);

        Switch("IsServerScoreMode").IsOn = false;
        Switch("IsScoreLog").IsOn = Switch("IsFeverIgnore").IsOn = true;
        // Set last, as it has to switch off IsFeverIgnore, which was just turned on.
        Switch("IsFeverAlways").IsOn = true;

        Assert.True(Field("Prefs_PomScoreRatio").Interactable && Switch("IsScoreLogToFile").Interactable);
        Assert.Equal((true, false), (Board.Settings.IsFeverAlways, Board.Settings.IsFeverIgnore));
    }

    [Fact]
    public void A_slot_brings_back_what_was_saved_in_it()
    {
        Open();
        Type("FeverTime", "33.5");
        UseSlot("ButtonSave2", "設定を保存しました");
        Game.WaitFor("ButtonReset").Tap();
        Assert.Equal("11", Field("FeverTime").Text);

        // Nothing was saved in the first slot, so loading it has to fail before the second is
        // tried.
        UseSlot("ButtonLoad1", "失敗しました");
        UseSlot("ButtonLoad2", "設定を反映しました");

        // The loaded value has to reach the board as well as the field.
        Assert.Equal(("33.5", 33.5f), (Field("FeverTime").Text, Board.Settings.FeverTime));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void The_finger_plays_by_itself_and_the_log_keeps_its_newest_whole_records(
        bool hasSense,
        bool tapsEverywhere
    )
    {
        var settings = Board.Settings;
        (settings.IsAutoActive, settings.IsScoreLog, settings.IsAutoAI, settings.IsAutoFullControl) = (
            true,
            true,
            hasSense,
            tapsEverywhere
        );
        TestGame.Pass(20);
        // The lower limit shows that the finger really plays, and with IsAutoAI it has to do
        // better. The upper one catches a finger that sets off bombs without end.
        Assert.InRange(Board.Status.BombCount, hasSense ? 40 : 10, 250);

        // Two fingers at once would take the button from each other.
        settings.IsAutoActive = false;
        Game.WaitFor("ButtonScoreLog").Tap();
        var log = Game.Find<Label>("Records").Text;
        TestGame.Pass(1);
        // Time stands still while the log is open, so its text may not change in the second that
        // passes.
        Assert.Equal((0, log), (Time.Scale, Game.Find<Label>("Records").Text));
        Assert.InRange(log.Length, 500, 3000);
        // The log begins with the start of a record and ends with the end of one: dropping old
        // records to stay short must not cut one in half.
        Assert.Matches(@"^<[\s\S]*>> SCORE [\d,.]+\n$", log);
        Game.WaitFor("ButtonCloseLog").Tap();
        Assert.Equal(1, Time.Scale);
    }

    static TextField Field(string name) => Scenes.Need(name).GetInChildren<TextField>()!;

    static Toggle Switch(string name) => Scenes.Need(name).GetInChildren<Toggle>()!;

    static string Type(string name, string text)
    {
        var field = Field(name);
        field.Type(text);
        return field.Text;
    }

    void Open()
    {
        Game.WaitFor("ButtonDebug").Tap();
        Game.WaitFor("ButtonCloseDebug");
        TestGame.Pass(1);
    }

    /// <summary>
    /// Saving and loading both ask first and then report. The report is closed at the end, so that
    /// the next tap reaches the panel.
    /// </summary>
    void UseSlot(string button, string message)
    {
        Game.WaitFor(button).Tap();
        Game.WaitFor("ButtonYes").Tap();
        Game.WaitForText(message);
        Game.WaitFor("ButtonOk").Tap();
    }
}
