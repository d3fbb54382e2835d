using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class ButtonTests : WidgetTest
{
    static readonly Vector2 Middle = new(360, 640);
    static readonly Texture Texture = new(100, 100);
    static readonly Sprite Normal = new("normal", Texture, new Rect(0, 0, 100, 100), new(0.5f), default);
    static readonly Sprite Pressed = Normal with { Name = "pressed" };
    static readonly Sprite Disabled = Normal with { Name = "disabled" };

    [Fact]
    public void A_button_shows_what_happens_to_it()
    {
        var button = Button();
        var image = button.Get<Image>()!;
        Press(Middle);
        Assert.Same(Pressed, image.Sprite);
        Move(Middle + new Vector2(200, 0));
        Assert.Same(Normal, image.Sprite);
        Release(Middle + new Vector2(200, 0));
        button.Disable(setColor: true);
        Assert.Equal((Disabled, false), (image.Sprite, button.Get<Button>()!.Interactable));
        button.Enable(setColor: true);
        Assert.Equal((Normal, Color.White, true), (image.Sprite, image.Color, button.Get<Button>()!.Interactable));
    }

    [Theory]
    [InlineData("ui_button_ok")]
    [InlineData("ui_puzzle_skill")]
    public void A_template_names_one_picture_and_the_button_finds_the_other_two(string sprite)
    {
        using var game = TestGame.Start(fresh: true, scene: "Empty");
        var image = new SceneObject("Button").Add<Image>();
        image.Sprite = Resources.Load<Sprite>(sprite);
        var button = image.Object.Add<ButtonController>();
        button.OnPointerDown(null!);
        Assert.Equal(sprite + "_press", image.Sprite!.Name);
        button.Disable(setColor: false);
        Assert.Equal(sprite + "_disable", image.Sprite.Name);
        button.Enable(setColor: false);
        Assert.Equal(sprite, image.Sprite.Name);
    }

    [Fact]
    public void A_held_button_gives_way_until_the_finger_leaves_or_the_button_does()
    {
        var button = Button();
        var model = button.Get<UISpringModel>()!;
        _ = button.Get<Image>()!.Mesh;
        Press(Middle);
        Frames(120);
        Assert.False(model.IsStopped);
        button.Object.Hide();
        Frame();
        Release(Middle);
        button.Object.Show();
        Assert.Same(Normal, button.Get<Image>()!.Sprite);
        _ = button.Get<Image>()!.Mesh;
        Frames(600);
        Assert.True(model.IsStopped);
    }

    [Fact]
    public void A_long_tap_comes_once_a_press()
    {
        var element = Show("Element size=100,100\n  + Image\n  + LongTap").Find("Element")!;
        var count = 0;
        element.Get<LongTap>()!.OnLongTap.Add(() => count++);
        Press(Middle);
        Frames(3, 0.25f);
        Assert.Equal(0, count);
        Frame(0.1f);
        Frames(120);
        Assert.Equal(1, count);
    }

    /// <summary>The threshold of 500 asks for 158 units within a tenth of a second.</summary>
    [Theory]
    [InlineData(160, 1, true)]
    [InlineData(150, 1, false)]
    [InlineData(600, 14, false)]
    public void A_flick_is_quick(float way, int frames, bool expected)
    {
        var element = Show("Element size=720,100\n  + Image\n  + FlickEvent flickThreshold=500").Find("Element")!;
        var flicks = new List<Vector2>();
        element.Get<FlickEvent>()!.OnFlick.Add(flicks.Add);
        var start = new Vector2(60, 640);
        Press(start);
        Frames(frames, 0.08f);
        Release(start + new Vector2(way, 0));
        Assert.Equal(expected ? [Vector2.UnitX] : [], flicks);
    }

    ButtonController Button()
    {
        var thing = Show("Button size=100,100\n  + Image\n  + Button\n  + ButtonController\n  + UISpringModel")
            .Find("Button")!;
        var button = thing.Get<ButtonController>()!;
        button.SetSprite(Normal, Pressed, Disabled);
        button.SetSEType(ButtonController.SEType.NONE);
        return button;
    }
}
