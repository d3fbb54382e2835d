using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class PointerTests : WidgetTest
{
    [Fact]
    public void A_tap_reaches_the_frontmost_element_and_its_owner()
    {
        var canvas = Show(
            """
            Behind size=200,200
              + Image
              + PointerLog
            Front size=100,100
              + PointerLog
              Picture size=100,100
                + Image color=#ffffff00
              Words size=300,300
                + Label text=はい
            """
        );
        Tap(360, 640);
        Tap(430, 640);
        Assert.Equal(["down", "up", "click"], EventsOf(canvas, "Front"));
        Assert.Equal(["down", "up", "click"], EventsOf(canvas, "Behind"));
    }

    [Fact]
    public void A_finger_that_slides_off_and_back_still_clicks_but_not_if_it_stays_away()
    {
        var canvas = Show("Button size=100,100\n  + Image\n  + PointerLog");
        Press(360, 640);
        Move(500, 640);
        Move(370, 640);
        Release(370, 640);
        Assert.Equal(["down", "exit", "enter", "up", "click"], EventsOf(canvas, "Button"));
        EventsOf(canvas, "Button").Clear();
        Press(360, 640);
        Release(500, 640);
        Assert.Equal(["down", "exit", "up"], EventsOf(canvas, "Button"));
    }

    [Fact]
    public void A_drag_on_a_button_scrolls_the_view_around_it_after_ten_units()
    {
        var canvas = Show(
            """
            View size=400,400
              + Image
              + ScrollView content=@Content
              Content anchor=0.5,1 pivot=0.5,1 size=400,1000
                Button at=0,300 size=200,100
                  + Image
                  + PointerLog
            """
        );
        var content = canvas.Find("Content")!.Place;
        Press(360, 640);
        Move(360, 649);
        Assert.Equal(0, content.AnchoredPosition.Y);
        Assert.Equal(["down"], EventsOf(canvas, "Button"));
        Move(360, 660);
        Move(360, 700);
        Release(360, 700);
        Assert.Equal(["down", "exit", "up"], EventsOf(canvas, "Button"));
        Assert.InRange(content.AnchoredPosition.Y, 39, 60);
    }

    [Fact]
    public void A_drag_goes_to_the_view_that_scrolls_that_way()
    {
        var canvas = Show(
            """
            Pages size=400,400
              + Image
              + ScrollView content=@Strip horizontal vertical=false
              Strip size=2000,400 pivot=0,1 anchor=0,1
                List size=400,400 pivot=0,1 anchor=0,1
                  + Image
                  + ScrollView content=@Rows
                  Rows size=400,2000 pivot=0,1 anchor=0,1
            """
        );
        Drag(new Vector2(-60, 5));
        Assert.True(canvas.Find("Strip")!.Place.AnchoredPosition.X < 0);
        Assert.Equal(0, canvas.Find("Rows")!.Place.AnchoredPosition.Y);
        Drag(new Vector2(5, 60));
        Assert.True(canvas.Find("Rows")!.Place.AnchoredPosition.Y > 0);
    }

    [Theory]
    [InlineData("+ CanvasGroup blocks=false", "", 0, 1)]
    [InlineData("+ Mask", "size=20,20", 0, 1)]
    [InlineData("+ CanvasGroup alpha=0", "", 1, 0)]
    public void Groups_and_masks_decide_who_is_touched(string around, string size, int front, int behind)
    {
        var canvas = Show(
            $"""
            Behind size=200,200
              + Image
              + Button
            Holder {size}
              {around}
              Front at=30,0 size=100,100
                + Image
                + Button
            """
        );
        var clicks = new Dictionary<string, int> { ["Front"] = 0, ["Behind"] = 0 };
        foreach (var name in clicks.Keys.ToArray())
            canvas.Find(name)!.Get<Button>()!.Clicked.Add(() => clicks[name]++);
        Tap(390, 640);
        Assert.Equal((front, behind), (clicks["Front"], clicks["Behind"]));
    }

    [Theory]
    [InlineData("", "Later")]
    [InlineData("+ Canvas sortingOrder=5", "Later")]
    [InlineData("+ Canvas sortingOrder=5 ownOrder", "Early")]
    [InlineData("+ Canvas sortingOrder=-1 ownOrder", "Later")]
    public void The_order_of_drawing_also_decides_who_is_touched(string canvasWithin, string touched)
    {
        var canvas = Show(
            $"""
            Early size=100,100
              {canvasWithin}
              + Image
              + PointerLog
            Later size=100,100
              + Image
              + PointerLog
            """
        );
        Tap(360, 640);
        Assert.Equal(["down", "up", "click"], EventsOf(canvas, touched));
    }

    [Fact]
    public void A_touch_belongs_to_the_interface_only_where_an_element_takes_it()
    {
        Show("Plate size=100,100\n  + Image\nWords at=0,200 size=100,100\n  + Label text=a");
        Press(360, 640);
        Assert.True(Pointers.IsOverUI(Input.Mouse));
        Release(360, 640);
        Press(360, 840);
        Assert.False(Pointers.IsOverUI(Input.Mouse));
    }

    [Fact]
    public void A_finger_that_the_system_takes_away_does_not_click()
    {
        var canvas = Show("Button size=100,100\n  + Image\n  + PointerLog");
        Press(360, 640);
        Input.Cancel();
        Frame();
        Assert.Equal(["down", "exit", "up"], EventsOf(canvas, "Button"));
    }

    [Fact]
    public void Actions_may_remove_themselves_and_fail_without_stopping_the_others()
    {
        var button = Show("Button size=100,100\n  + Image\n  + Button").Find("Button")!.Get<Button>()!;
        var calls = new List<string>();
        void Once()
        {
            calls.Add("once");
            button.Clicked.Remove(Once);
            throw new InvalidOperationException("on purpose");
        }
        button.Clicked.Add(Once);
        button.Clicked.Add(() => calls.Add("always"));
        Tap(360, 640);
        Pointers.Click(button.Object);
        Assert.Equal(["once", "always", "always"], calls);
    }

    static void Drag(Vector2 way)
    {
        Press(360, 640);
        for (var i = 1; i <= 4; i++)
            Move(360 + way.X * i / 4, 640 + way.Y * i / 4);
        Release(360 + way.X, 640 + way.Y);
    }

    static List<string> EventsOf(SceneObject canvas, string name) => canvas.Find(name)!.Get<PointerLog>()!.Events;
}
