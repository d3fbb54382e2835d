using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class TabTests : WidgetTest
{
    [Fact]
    public void A_tapped_tab_shows_its_panel_alone_unless_it_is_closed()
    {
        var tabs = Tabs<UITab>("Button");
        var told = new List<int>();
        tabs.OnChangeTab.Add(told.Add);
        Assert.Equal([true, false, false], tabs.Contents.Select(panel => panel.Active));
        tabs.SetEnableTab(1, enabled: false);
        Tap(TabAt(1));
        Tap(TabAt(2));
        Assert.Equal([2], told);
        Assert.Equal([false, false, true], tabs.Contents.Select(panel => panel.Active));
        Assert.Equal([true, true, false], tabs.Tabs.Select(tab => tab.Interactable));
        tabs.CurrentTabIndex = -7;
        Assert.Equal((0, false), (tabs.CurrentTabIndex, tabs.Contents[0].Active));
        Assert.Null(tabs.GetTabElement(3));
    }

    [Fact]
    public void A_tab_can_be_tapped_again_after_code_has_chosen_another()
    {
        var tabs = Tabs<UIToggleTab>("Toggle group=@Bar");
        var told = new List<int>();
        tabs.OnChangeTab.Add(told.Add);
        Tap(TabAt(1));
        tabs.ChangeTabIndex(2);
        Tap(TabAt(1));
        Assert.Equal([1, 2, 1], told);
        Assert.True(tabs.Contents[1].Active);
    }

    [Fact]
    public void A_tap_shows_the_panel_of_a_tab_whose_number_was_only_written()
    {
        var tabs = Tabs<UIToggleTab>("Toggle group=@Bar");
        tabs.CurrentTabIndex = 2;
        Tap(TabAt(2));
        Assert.Equal([false, false, true], tabs.Contents.Select(panel => panel.Active));
    }

    static Vector2 TabAt(int index) => new(260 + 100 * index, 640);

    T Tabs<T>(string control)
        where T : Component
    {
        var tab = $"size=90,90\n    + Image\n    + {control}";
        return Show(
                $"""
                Bar
                  + ToggleGroup
                  + {typeof(T).Name} tabs=@A,@B,@C contents=@PanelA,@PanelB,@PanelC
                  A at=-100,0 {tab}
                  B {tab}
                  C at=100,0 {tab}
                  PanelA
                  PanelB
                  PanelC
                """
            )
            .Find("Bar")!
            .Get<T>()!;
    }
}
