using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

public sealed class ScriptPanelTests : PlayerTest
{
    const string Panel = """
        Panel
          + ScriptDialogController buttonOpen=@Open buttonClose=@Close panelOpen=@Inside panelClose=@Outside
          Open
            + Button
          Close
            + Button
          Inside hidden
          Outside
        """;

    [Fact]
    public void The_script_rests_as_long_as_any_panel_is_open()
    {
        var (menu, help) = (AddPanel(), AddPanel());
        Play("a[w]b[delay 0.1]c[w]");
        menu.ButtonOpen.Clicked.Call();
        help.Open();
        help.Open();
        Touch();
        Assert.Equal((true, "a"), (Player.IsPause, Text));
        Assert.Equal((false, true), (menu.ButtonOpen.Interactable, menu.PanelOpen.IsShown));

        help.Close();
        Assert.True(Player.IsPause);
        menu.ButtonClose.Clicked.Call();
        Assert.False(Player.IsPause);
        Touch();
        PlayOn();
        Assert.Equal("abc", Text);
    }

    [Fact]
    public void Panels_close_each_other()
    {
        var (menu, help) = (AddPanel(), AddPanel());
        menu.JustCloseDialogList = [help];
        menu.SyncCloseDialogList = [help];
        help.Open();
        menu.Open();
        Assert.Equal((true, false, true), (menu.IsOpen, help.IsOpen, Player.IsPause));
        help.Open();
        menu.Close();
        Assert.Equal((false, false), (help.IsOpen, Player.IsPause));
    }

    [Fact]
    public void A_panel_that_goes_while_it_is_open_holds_nothing()
    {
        var lost = AddPanel();
        lost.Open();
        lost.Object.Destroy();
        Assert.False(Player.IsPause);
        var menu = AddPanel();
        menu.Open();
        Assert.True(Player.IsPause);
        menu.Close();
        Assert.False(ScriptStageEffectController.IsPause);
    }

    [Fact]
    public void Neither_curtain_nor_panel_lifts_the_pause_of_the_other()
    {
        var menu = AddPanel();
        Player.Open("---Setup\n---Main\na[w]");
        FramesUntil(() => Player.IsPause);
        menu.Open();
        Frames(60);
        Assert.True(Player.IsPause);
        menu.Close();
        PlayOn();

        Tap("Exit");
        menu.Open();
        menu.Close();
        Assert.True(Player.IsPause);
        WaitForEnd();
        Assert.False(Player.IsPause);
    }

    ScriptDialogController AddPanel()
    {
        Write("Panel.tmpl", Panel);
        var panel = Template.Load("Panel")!.Create().Need<ScriptDialogController>();
        panel.Engine = Player;
        Frame();
        return panel;
    }
}
