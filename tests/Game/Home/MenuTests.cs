using System.Numerics;
using Server;
using Server.Commands;
using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

public sealed class MenuTests
{
    static HomeManager Home => HomeManager.Inst!;

    [Theory]
    [InlineData("ButtonGift", "ButtonCenter")]
    [InlineData("ButtonNotice", "ButtonCenter")]
    [InlineData("ButtonHowToPlay", "ButtonCenter")]
    [InlineData("ButtonPurchaseInfo", "ButtonCenter")]
    [InlineData("ButtonHelp", "ButtonOk")]
    [InlineData("ButtonUserProfile", "ButtonCenter")]
    [InlineData("ButtonSetting", "ButtonCenter")]
    public void An_entry_opens_above_the_menu_and_leads_back_to_it(string entry, string wayBack)
    {
        using var game = OpenMenu();
        game.WaitFor(entry).Tap();
        game.WaitFor("DialogRoot2");
        game.WaitFor(wayBack).Tap();
        TestGame.WaitForDialogs(1);
        game.WaitFor("ButtonCenter").Tap();
        TestGame.WaitForDialogs(0);
        Assert.Equal(DisplayMode.ROOM, Home.GetDisplayMode());
        Assert.Equal(1, Home.FooterController.ButtonCenter.GetCurrentStackSize());
    }

    [Fact]
    public void The_editor_of_the_room_is_locked_below_level_three()
    {
        using var game = OpenMenu();
        game.WaitFor("ImageMask");
        Assert.False(game.Find<Button>("ButtonRoom").Interactable);
        Assert.Null(TestGame.Find("ButtonFurniture"));
    }

    [Fact]
    public void The_editor_of_the_room_takes_the_place_of_the_menu()
    {
        using var game = OpenMenu(player: "beginner");
        game.WaitFor("ButtonRoom").Tap();
        FramesUntil(static () => Home.GetDisplayMode() == DisplayMode.FURNITURE);
        Assert.Null(Scenes.Get<MenuDialog>());
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => Home.GetDisplayMode() == DisplayMode.ROOM);
        game.WaitFor("ButtonPull");
    }

    [Fact]
    public void The_settings_are_found_again_after_a_restart()
    {
        using var game = OpenMenu();
        var before = (Notices: Common.Inst.Data.User.EnableDorvNotice, Push: DorvPushApi.CreateApi().EnablePush);
        game.WaitFor("ButtonSetting").Tap();
        var middle = game.WaitFor("SliderBGM").Tap();
        ShownObject.Touch(middle + new Vector2(-220, 0));
        game.WaitFor("SliderSE").Tap();
        game.WaitFor("ButtonDorvNotice").Tap();
        game.WaitFor("ButtonPush").Tap();
        game.WaitFor("ButtonCenter").Tap();
        TestGame.WaitForDialogs(1);

        game.Restart();
        game.GoHome();
        Assert.Equal(0, Common.Inst.AppData.SoundBGM);
        Assert.InRange(Common.Inst.AppData.SoundSE, 49, 50);
        Assert.Equal(!before.Notices, Common.Inst.Data.User.EnableDorvNotice);
        Assert.Equal(!before.Push, DorvPushApi.CreateApi().EnablePush);
    }

    [Theory]
    [InlineData(SettingDialog.PATH)]
    [InlineData(PauseMenuDialog.PATH)]
    public void A_volume_is_kept_though_the_game_is_closed_over_its_slider(string dialog)
    {
        using var game = TestGame.Start();
        game.GoHome();
        new HomeDialog().Open(dialog);
        game.Find<Slider>("SliderBGM").Value = 37;
        game.Restart();
        Assert.Equal(37, Common.Inst.AppData.SoundBGM);
    }

    [Fact]
    public void The_settings_close_although_the_server_refuses_them()
    {
        using var game = OpenMenu();
        game.Server!.Trouble = new Trouble
        {
            Refusal = new CommandFailure(Server.Commands.ResultCode.BadValue, "こわれています"),
        };
        game.WaitFor("ButtonSetting").Tap();
        game.WaitFor("ButtonDorvNotice").Tap();
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("ButtonClose").Tap();

        // Nothing was pressed this time, so nothing is sent and refused.
        game.WaitFor("ButtonSetting").Tap();
        game.WaitFor("SliderBGM");
        game.WaitFor("ButtonCenter").Tap();
        TestGame.WaitForDialogs(1);
    }

    static TestGame OpenMenu(string? player = null)
    {
        var game = TestGame.Start(player);
        game.GoHome();
        game.WaitFor("ButtonMenu").Tap();
        return game;
    }
}
