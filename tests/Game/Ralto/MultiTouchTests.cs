using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class MultiTouchTests : WidgetTest
{
    static readonly Vector2 Start = new(200, 300);

    readonly MultiTouchController _touches;
    readonly List<string> _heard = [];

    public MultiTouchTests()
    {
        Show("Button at=200,0 size=100,100\n  + Image");
        _touches = new SceneObject("Board").Add<MultiTouchController>();
        _touches.OnTouchBegan = (info, _) =>
        {
            info.OnTap = Hear("tap");
            info.OnLongTap = Hear("long");
            info.OnSwipeLeft = Hear("swipe left");
            info.OnSwipeUp = Hear("swipe up");
            info.OnFlickLeft = Hear("left");
            info.OnFlickUp = Hear("up");
        };
        _touches.OnTouchFinaly = (_, _) => _heard.Add("end");
    }

    /// <summary>A gesture begins beyond 50 units, and a diagonal one counts as upright.</summary>
    [Theory]
    [InlineData(-40, 0, "tap, end")]
    [InlineData(-60, 0, "left, tap, end")]
    [InlineData(-60, 60, "up, tap, end")]
    [InlineData(60, 0, "tap, end")]
    public void A_lifted_finger_has_flicked_or_tapped(float x, float y, string expected)
    {
        Press(Start);
        Release(Start + new Vector2(x, y));
        Assert.Equal(expected, string.Join(", ", _heard));
    }

    [Fact]
    public void A_finger_swipes_once_and_is_held_long_once()
    {
        Press(Start);
        Move(Start - new Vector2(60, 0));
        Move(Start - new Vector2(160, 0));
        Frames(4, 0.25f);
        Assert.Equal(["swipe left", "long"], _heard);
    }

    [Fact]
    public void A_gesture_that_is_handled_ends_its_touch()
    {
        var begin = _touches.OnTouchBegan;
        _touches.OnTouchBegan = (info, touch) =>
        {
            begin!(info, touch);
            info.OnFlickLeft = static (_, _) => true;
            info.OnSwipeUp = static (_, _) => true;
        };
        Press(Start);
        Release(Start - new Vector2(60, 0));
        Press(Start);
        Move(Start + new Vector2(0, 60));
        Frames(4, 0.25f);
        Release(Start);
        Assert.Equal(["end", "end"], _heard);
    }

    [Fact]
    public void Whoever_hears_of_a_touch_may_end_all_touches()
    {
        _touches.OnTouchFinaly += (_, _) => _touches.Clean();
        _touches.OnTouchMove = (_, _) => _touches.Clean();
        Press(Start);
        Move(Start - new Vector2(60, 0));
        Release(Start);
        Assert.Equal(["end"], _heard);
    }

    [Fact]
    public void Touches_on_controls_and_unwanted_ones_are_left_alone()
    {
        Press(new Vector2(560, 640));
        Release(Start);
        Press(Start);
        _touches.CanInput = false;
        Release(Start);
        Tap(Start);
        Assert.Equal(["tap", "end"], _heard);
    }

    [Fact]
    public void A_board_that_is_put_away_under_a_finger_forgets_it()
    {
        Press(Start);
        _touches.Object.Hide();
        Release(Start);
        _touches.Object.Show();
        Tap(Start - new Vector2(100, 0));
        Assert.Equal(["end", "tap", "end"], _heard);
    }

    MultiTouchController.OnInputEvent Hear(string gesture) =>
        (_, _) =>
        {
            _heard.Add(gesture);
            return false;
        };
}
