using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class ScriptPlayTests : PlayerTest
{
    const float Step = Time.Step;

    [Fact]
    public void Letters_come_one_by_one_and_a_script_may_give_them_a_pace()
    {
        Play("[w][config wordDelay=0.1]abc[sync 0.2,0.02]def[w]");
        Player.OnTouchTrigger();
        Assert.Equal([5, 5, 5, 10, 1], StepsOfLetters(5));

        int[] StepsOfLetters(int count)
        {
            var steps = new int[count];
            FramesUntilText(length: 1);
            for (var letter = 0; letter < count; letter++)
                steps[letter] = FramesUntilText(length: letter + 2);
            return steps;
        }
    }

    [Fact]
    public void A_touch_shows_the_text_up_to_the_next_wait_and_the_next_one_goes_on()
    {
        Play("[w][config wordDelay=1]A long sentence.[delay 100][w]\nThe next.[w]");
        Touch();
        Assert.Equal("A", Text);
        Touch();
        Assert.Equal("A long sentence.", Text);
        Assert.True(Player.IsWaitMark);
        Touch();
        Assert.Equal("A long sentence.T", Text);
    }

    [Fact]
    public void Choices_stand_by_their_index_and_are_gone_once_one_is_made()
    {
        Play(
            """
            [w]Tea?[link no text="No, thanks" index=2][link yes text=Yes index=1][link maybe text=Maybe][s]
            [:yes]Here.[link no text=Back][s]
            [:maybe]
            [:no]Bye.[w]
            """
        );
        Touch();
        Assert.Equal(["Yes", "No, thanks", "Maybe"], Choices);
        Assert.Equal([80, 0, -80], Panels.Need("Links").Children.Select(static row => row.Place.LocalPosition.Y));
        Touch();
        Assert.Equal("Tea?", Text);

        Choose("Yes");
        Frames(3);
        Assert.Equal("Tea?Here.", Text);
        Assert.Equal(["Back"], Choices);
        Choose("Back");
        PlayOn();
        Assert.Equal("Tea?Here.Bye.", Text);
        Assert.Equal("Tea?Here.", BackLog);
    }

    [Fact]
    public void A_choice_that_leads_nowhere_is_reported_and_the_script_goes_on()
    {
        ExpectError("ジャンプ先が見つかりませんでした。moon");
        Play("[w][link moon text=Fly][s]Still here.[w]");
        Touch();
        Choose("Fly");
        PlayOn();
        Assert.Equal("Still here.", Text);
    }

    [Fact]
    public void Skipping_runs_through_all_waits_up_to_a_choice()
    {
        Play(
            "[w]One[w][delay 5]Two[bg sky method=quake dx=1 dy=1 interval=1 duration=-1][we][w][link a text=A][s][:a]End[w]",
            "[load bg name=sky src=picture]"
        );
        Panels.Need<Toggle>("Skip").IsOn = true;
        Frames(15);
        Assert.Equal("OneTwo", Text);
        Assert.Equal(["A"], Choices);
        Choose("A");
        PlayOn();
        Assert.False(Panels.Need<Toggle>("Skip").IsOn);
    }

    [Theory]
    [InlineData("[chara mimi method=fadeOut duration=2][we]", 10)]
    [InlineData("[chara mimi method=fadeOut duration=2]Bye![w]", 10)]
    [InlineData("[chara mimi method=fadeOut duration=2]Bye![w]", 0)]
    public void Skipping_leaves_the_stage_as_reading_does(string scene, int framesBefore)
    {
        Play(
            $"[w]{scene}[chara mimi method=set align=left color=ffffffff][link a text=A][s]",
            "[load chara name=mimi src=picture]"
        );
        Player.OnTouchTrigger();
        Frames(framesBefore);
        Panels.Need<Toggle>("Skip").IsOn = true;
        FramesUntil(() => Choices.Length > 0);
        Frames(10);
        var mimi = Stage.ImageCharaDict["mimi"];
        Assert.Equal(("left", new Vector3(-3, 1, 0), Color.White), (mimi.Align, mimi.StagePosition, mimi.Color));
    }

    [Theory]
    [InlineData("[chara mimi method=slideIn align=left dir=right duration=0.3]")]
    [InlineData("[chara mimi method=move align=left duration=0.3]")]
    public void A_move_counts_from_the_point_that_the_picture_has_when_it_begins(string before)
    {
        Play(
            $"{before}[chara mimi method=move to=1,0,0 start=0.5 duration=0.3][we]a[w]",
            "[load chara name=mimi src=picture]"
        );
        Assert.Equal(new Vector3(-2, 1, 0), Stage.ImageCharaDict["mimi"].StagePosition);
    }

    [Fact]
    public void The_back_log_has_every_line_below_its_speaker()
    {
        Play(
            """
            [focus mimi]<b>One.</b>
            Two.[cm][call aside]lost
            [focus mimi alias="The cat"]Three.[c]
            [focus]Four.
            [w]
            ---aside
            Aside.
            """
        );
        Assert.Equal("【mimi】\nOne.Two.Aside.\n\n【The cat】\nThree.\n\nFour.", BackLog);
        Assert.False(Panels.Need("Plate").IsShown);
    }

    [Fact]
    public void The_stage_obeys()
    {
        Play(
            """
            [chara mimi,kuro method=set align=left pos=1,0,0 sort=5 scale=2,2,2 dir=left color=ff000080 pose=smile]
            [chara * method=move to=1,1,0 duration=1][focus kuro][bgm song method=play][w][we]Done[w]
            """,
            """
            [load chara name=mimi src=picture][load chara name=kuro src=picture][load chara name=kuro src=picture pose=smile]
            [load bgm name=song src=sound]
            """
        );
        var (mimi, kuro) = (Stage.ImageCharaDict["mimi"], Stage.ImageCharaDict["kuro"]);
        Assert.Equal(("left", 5, true, "smile"), (mimi.Align, mimi.StageSort, mimi.IsReversed, mimi.Pose));
        Assert.Equal(new Color32(255, 0, 0, 128), (Color32)mimi.Color);
        Assert.Equal((new Color(0.5f, 0.5f, 0.5f), Color.White), (mimi.FocusColor, kuro.FocusColor));
        Assert.Equal("song", Stage.AudioBGM.Title);

        Touch();
        Assert.Equal("", Text);
        PlayOn();
        Assert.Equal("Done", Text);
        Assert.Equal(new Vector3(-2, 2, 5), mimi.StagePosition);
    }

    [Fact]
    public void Main_begins_when_everything_is_loaded_and_the_curtain_is_open()
    {
        Player.Open(
            "---Setup\n[load bg name=sky src=picture]\n---Main\n[curtain close pause=true][curtain close pause=true]a[w]"
        );
        var (canvas, camera) = (Panels.Need("Canvas"), Panels.Need("Camera"));
        FramesUntil(() => Player.IsPause);
        Assert.True(Stage.IsLoadedAll);
        Assert.True(camera.IsShown);
        Frames(20, Step);
        Assert.True(Player.IsPause);
        PlayOn();
        Assert.Equal("a", Text);
        Tap("Exit");
        Tap("Exit");
        Frames(2);
        Assert.False(Player.IsInited);
        Assert.False(canvas.IsShown || camera.IsShown);
    }

    [Fact]
    public void A_script_that_ends_before_main_leaves_the_curtain_closed()
    {
        Player.Open("---Setup\n[exit]\n---Main\na[w]");
        Frames(5);
        Assert.False(Player.IsInited);
    }

    [Fact]
    public void A_script_opened_while_the_last_one_closes_is_left_alone()
    {
        Play("a[w]");
        Tap("Exit");
        Frames(2);
        Assert.True(Player.Close());
        Play("b[w]");
        Frames(60);
        Assert.Equal("b", Text);
    }

    int FramesUntilText(int length)
    {
        var frames = 0;
        for (; Text.Length < length && frames < 100; frames++)
            Frame(Step);
        return frames;
    }
}
