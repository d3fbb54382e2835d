using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class ListTests : WidgetTest
{
    static readonly Vector2 Middle = new(360, 640);

    [Theory]
    [InlineData(new float[] { -90, -90 }, 1)]
    [InlineData(new float[] { -20, -12 }, 1)]
    [InlineData(new float[] { -20, -12, 0 }, 0)]
    [InlineData(new float[] { -20, -4 }, 0)]
    [InlineData(new float[] { -150, -150, 40 }, 0)]
    [InlineData(new float[] { 30, 30 }, 0)]
    public void A_drag_ends_on_the_page_that_it_came_to_or_was_flicked_to(float[] steps, int expected)
    {
        var view = Pages(5);
        Drag(Middle, [.. steps.Select(step => new Vector2(step, 0))]);
        Assert.Equal(expected, view.CurrentPage);
        Frames(120);
        Assert.Equal(-300 * expected, view.Content!.AnchoredPosition.X, 0.1f);
    }

    [Fact]
    public void Pages_turn_in_a_circle_and_tell_of_each_change()
    {
        var view = Pages(3);
        var told = new List<int>();
        view.OnChangePage.Add(told.Add);
        view.MovePrev();
        view.MoveNext();
        view.SetPage(0, isDirect: true);
        view.SetPage(-1, isDirect: true);
        view.SetPage(3, isDirect: true);
        Assert.Equal([2, 0], told);
        Frames(5 * 60 + 2);
        Assert.Equal([2, 0, 1], told);
    }

    [Theory]
    [InlineData(24)]
    [InlineData(35)]
    public void A_notch_of_the_wheel_turns_one_page(int framesUntilTheNext)
    {
        var view = Pages(3);
        Input.Press(Middle);
        Input.Release(Middle);
        Frames(2);
        Input.Scroll(-1);
        Frame();
        Input.Scroll(-1);
        Frame();
        Assert.Equal(1, view.CurrentPage);
        Frames(framesUntilTheNext);
        Input.Scroll(-1);
        Frame();
        Assert.Equal(2, view.CurrentPage);
    }

    [Fact]
    public void A_swipe_on_a_touchpad_turns_one_page()
    {
        var view = Pages(3);
        Input.Press(Middle);
        Input.Release(Middle);
        Frames(2);
        for (var frame = 0; frame < 150; frame++)
        {
            Input.Scroll(-0.4f);
            Frame();
        }
        Assert.Equal(1, view.CurrentPage);
    }

    [Theory]
    [InlineData(4, new float[] { -45, -15, 15, 45 })]
    [InlineData(1, new float[] { })]
    public void Dots_stand_around_the_middle(int pages, float[] expected)
    {
        var view = Pages(pages);
        var marks = new SceneObject("Marks", view.Object.Parent);
        var sprite = new Sprite("dot", new Texture(8, 8), new Rect(0, 0, 8, 8), default, default);
        var mark = marks.Add<PagingMark>();
        (mark.ScrollView, mark.CurrentMarkSprite, mark.MarkSprite, mark.Spacing) = (view, sprite, sprite, 30);
        mark.Enabled = true;
        Frame();
        Assert.Equal(expected, marks.Children.Where(c => c.Active).Select(c => c.Place.LocalPosition.X));
    }

    [Fact]
    public void A_long_list_moves_its_rows_along_and_shows_the_right_ones_after_any_leap()
    {
        var (list, view, shown) = Rows();
        list.SetItemCount(100, isResetPosition: true);
        Assert.Equal(Enumerable.Range(0, 30), shown.Values.Order());
        ScrollTo(view, 2500);
        Assert.Equal(Enumerable.Range(10, 30), shown.Values.Order());
        ScrollTo(view, 9500);
        Assert.Equal(Enumerable.Range(70, 30), shown.Values.Order());
        Assert.All(shown, row => Assert.Equal(-100 * row.Value, row.Key.Place.AnchoredPosition.Y));
        ScrollTo(view, 0);
        Assert.Equal(Enumerable.Range(0, 30), shown.Values.Order());
    }

    [Fact]
    public void Rows_that_a_shorter_list_leaves_over_serve_again()
    {
        var (list, view, shown) = Rows();
        list.SetItemCount(100, isResetPosition: true);
        ScrollTo(view, 5000);
        list.SetItemCount(3, isResetPosition: true);
        Assert.Equal(3, view.Content!.Object.Children.Count);
        Assert.Equal(0, view.Content.AnchoredPosition.Y);
        list.SetItemCount(0, isResetPosition: true);
        Assert.Empty(view.Content.Object.Children);
        list.SetItemCount(30, isResetPosition: true);
        Assert.Equal(30, shown.Count);
    }

    PagingScrollRect Pages(int count)
    {
        var pages = string.Concat(Enumerable.Range(0, count).Select(i => $"\n    Page{i}"));
        var canvas = Show(
            $"""
            View size=300,200
              + Image
              + PagingScrollRect content=@Row horizontal vertical=false
              Row anchor=0,0.5 pivot=0,0.5
                + GridLayout cell=300,200 rows=1 fitWidth fitHeight{pages}
            """
        );
        return canvas.Find("View")!.Get<PagingScrollRect>()!;
    }

    (CachedVerticalList List, ScrollView View, Dictionary<SceneObject, int> Shown) Rows()
    {
        Write("Row.tmpl", "Row anchor=0,1,1,1 pivot=0.5,1 extra=0,100");
        var thing = Show(
                """
                View size=300,500
                  + Image
                  + ScrollView content=@Rows
                  + CachedVerticalList
                  Rows anchor=0,1,1,1 pivot=0.5,1
                """
            )
            .Find("View")!;
        var (list, shown) = (thing.Get<CachedVerticalList>()!, new Dictionary<SceneObject, int>());
        list.Init(Template.Load("Row")!, 100);
        list.OnSetItem.Add(item => shown[item.Row] = item.Index);
        return (list, thing.Get<ScrollView>()!, shown);
    }

    static void ScrollTo(ScrollView view, float offset)
    {
        view.Content!.AnchoredPosition = new Vector2(0, offset);
        Frame();
    }
}
