using Xunit;

namespace Game.Tests;

public sealed class ClickTests
{
    /// <summary>A click's action may hide the button, or give it another picture at once.</summary>
    [Fact]
    public void A_button_clicks_as_what_it_was_when_it_was_pressed()
    {
        using var game = TestGame.Start(player: "regular");
        AssertClick(game, "Button_ui_title_start", AppDefine.SE.DICISION_MUNY);
        game.WaitForRoom();
        game.WaitFor("ButtonMenu").Tap();
        AssertClick(game, "ButtonCenter", AppDefine.SE.CANCEL);
    }

    /// <summary>The pause holds back every sound that has begun by then.</summary>
    [Fact]
    public void The_pause_button_is_heard_at_once()
    {
        using var play = TestPlay.Start();
        FramesUntil(() => PuzzleLaunchManager.Inst!.IsInGame);
        AssertClick(play.Game, "ButtonPause", AppDefine.SE.DICISION_MUNY);
    }

    /// <summary>Time stands still in the menu, and with it the rest that a sound has asked of its channel.</summary>
    [Fact]
    public void Bombs_that_have_just_risen_leave_the_pause_menu_its_clicks()
    {
        using var play = TestPlay.Start();
        FramesUntil(() => PuzzleLaunchManager.Inst!.IsInGame);
        play.Game.WaitFor("ButtonPause");
        var pause = TestGame.PointOf("ButtonPause")!.Value;
        TestPlay.Lay("BBB", "BBB");
        ShownObject.Touch(pause);
        AssertClick(play.Game, "ButtonContinue", AppDefine.SE.CANCEL);
    }

    static void AssertClick(TestGame game, string button, string sound)
    {
        game.WaitFor(button);
        TestGame.Pass(1);
        game.WaitFor(button).Tap();
        var playing = SoundManager.Inst.Object.GetAll<SoundPlayer>().Where(static player => player.IsPlaying);
        Assert.Contains(Path.GetFileName(sound), playing.Select(static player => player.Clip!.Name));
    }
}
