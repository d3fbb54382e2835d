using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

/// <summary>Whatever becomes of a dialog and its opener, footer and display mode come back.</summary>
public sealed class HomeDialogTests : IDisposable
{
    const string Plain = "Dialogs/DialogRoot";

    readonly TestGame _game = TestGame.Start();

    public HomeDialogTests() => _game.GoHome();

    static HomeManager Home => HomeManager.Inst!;
    static FooterController Footer => Home.FooterController;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_dialog_above_another_leaves_it_its_buttons_and_its_mode()
    {
        Open(
            new HomeDialog
            {
                Mode = DisplayMode.MISSION,
                Center = FooterEntry.Back,
                Left = FooterEntry.SideBack,
            }
        );
        Open(new HomeDialog { Mode = DisplayMode.SHOP });
        Assert.Equal((ButtonName.CenterClose, 250), Look(Footer.ButtonCenter));
        Assert.Null(ShownObject.PointToTouch(Footer.ButtonLeft.Object));

        _game.WaitFor("ButtonCenter").Tap();
        Assert.Equal(DisplayMode.MISSION, Home.GetDisplayMode());
        Assert.Equal((ButtonName.CenterBack, 150), Look(Footer.ButtonCenter));
        _game.WaitFor("ButtonLeft").Tap();
        AssertInRoom();
    }

    [Fact]
    public void A_dialog_that_changes_its_button_below_another_leaves_that_one_its_way_out()
    {
        var lower = Open(new HomeDialog { Center = FooterEntry.Back });
        Open(new HomeDialog());
        lower.Set(Footer.ButtonCenter, new(ButtonName.CenterRoomDecide, () => lower.Close()));
        Assert.Equal((ButtonName.CenterClose, 250), Look(Footer.ButtonCenter));

        _game.WaitFor("ButtonCenter").Tap();
        Assert.Equal((ButtonName.CenterRoomDecide, 150), Look(Footer.ButtonCenter));
        _game.WaitFor("ButtonCenter").Tap();
        AssertInRoom();
    }

    [Fact]
    public void Dialogs_may_go_in_any_order()
    {
        var lower = Open(new HomeDialog { Mode = DisplayMode.MISSION, Center = FooterEntry.Back });
        Open(new HomeDialog { Mode = DisplayMode.SHOP });
        lower.Close();
        Assert.Equal(DisplayMode.SHOP, Home.GetDisplayMode());
        Assert.Equal((ButtonName.CenterClose, 250), Look(Footer.ButtonCenter));

        Open(new HomeDialog { Mode = DisplayMode.MENU, Right = FooterEntry.SideBack });
        DialogManager.Inst.DeleteDialogAll();
        AssertInRoom();
    }

    [Fact]
    public void A_dialog_that_opens_while_all_others_close_keeps_its_way_out()
    {
        var next = new HomeDialog { Center = FooterEntry.Back };
        Open(new HomeDialog { OnClosing = () => next.Tell("つぎだよ") });
        Open(new HomeDialog());
        var closing = Home.Start(Footer.CloseAllDialogs());
        FramesUntil(() => closing.HasEnded);
        Assert.Equal(1, DialogManager.Inst.CurrentDialogNum);
        _game.WaitFor("ButtonCenter").Tap();
        AssertInRoom();
    }

    [Fact]
    public void A_dialog_outlives_the_routine_that_opened_it()
    {
        var closings = 0;
        var dialog = new HomeDialog { Mode = DisplayMode.SHOP, OnClosing = () => closings++ };
        Home.Start(Opener()).Stop();
        FramesUntil(() => dialog.Dialog is not null);
        dialog.Close();
        dialog.Close();
        AssertInRoom();
        Assert.Equal(1, closings);

        IEnumerator<Wait> Opener()
        {
            yield return dialog.Open(Plain);
        }
    }

    [Fact]
    public void A_dialog_that_fails_while_it_is_filled_takes_nothing_with_it()
    {
        ExpectError("no pages");
        var opening = new HomeDialog { Mode = DisplayMode.SHOP }.Open<BaseDialog>(Plain, static _ =>
            throw new InvalidOperationException("no pages")
        );
        FramesUntil(() => opening.HasEnded);
        AssertInRoom();
    }

    [Fact]
    public void A_button_never_loses_the_entry_that_it_has_in_the_room()
    {
        var taps = 0;
        Footer.ButtonCenter.Add(ButtonName.CenterNext, sortOrder: 30, () => taps++);
        _game.WaitFor("ButtonCenter").Tap();
        Footer.ButtonCenter.Remove();
        Footer.ButtonCenter.Remove();
        AssertInRoom();
        Assert.Equal(1, taps);
    }

    [Theory]
    [InlineData(129, true, ButtonName.SideMission, "")]
    [InlineData(130, true, ButtonName.SideMission, "ImageFooterEventOpen")]
    [InlineData(130, true, ButtonName.SideEvent, "ImageFooterEventOpen")]
    [InlineData(130, true, ButtonName.SideBack, "")]
    [InlineData(130, false, ButtonName.SideMission, "ImageFooterTutorialMission")]
    [InlineData(129, false, ButtonName.SideCharacter, "CharaIcon ImageFooterGacha")]
    public void The_badges_follow_the_picture_of_a_button(int step, bool isEventOpen, string sprite, string badges)
    {
        (Common.Inst.Data.User.TutorialStep, Common.Inst.Data.IsEventOpen) = (step, isEventOpen);
        Footer.ButtonLeft.Add(sprite, sortOrder: 1, action: null);
        var shown = Footer.ButtonLeft.Object.Children.Where(static badge => badge.Active);
        Assert.Equal(badges, string.Join(' ', shown.Select(static badge => badge.Name)));
    }

    static HomeDialog Open(HomeDialog dialog)
    {
        dialog.Tell("こんにちは");
        FramesUntil(() => dialog.Dialog is not null);
        return dialog;
    }

    static (string Sprite, int Order) Look(FooterButton button) =>
        (button.Object.Need<Image>().Sprite!.Name, button.SortOrder);

    static void AssertInRoom()
    {
        TestGame.WaitForDialogs(0);
        Assert.Equal(DisplayMode.ROOM, Home.GetDisplayMode());
        Assert.Equal((ButtonName.CenterPlay, 1), Look(Footer.ButtonCenter));
        Assert.Equal((ButtonName.SideMission, 1), Look(Footer.ButtonLeft));
        Assert.Equal((ButtonName.SideCharacter, 1), Look(Footer.ButtonRight));
    }
}
