using Xunit;

namespace Game.Tests;

public sealed class SmallWidgetTests : WidgetTest
{
    [Fact]
    public void A_blinking_text_swings_to_the_other_colour_and_back()
    {
        var label = Show("Text size=100,50\n  + Label color=#000000\n  + TextColorBlink").Find("Text")!.Get<Label>()!;
        label.Get<TextColorBlink>()!.Reset();
        var shares = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            Frame(0.25f);
            shares.Add(label.Color.R);
        }
        Assert.Equal([0.5f, 1, 0.5f, 0, 0.5f], shares);
    }

    [Theory]
    [InlineData("12345", "9,999")]
    [InlineData("-5", "0")]
    [InlineData("1234", "1,234")]
    [InlineData("むにょ", "むにょ")]
    public void A_number_stays_within_its_limits(string text, string expected)
    {
        var label = Show("Text size=100,50\n  + Label\n  + TextNumberLimitter").Find("Text")!.Get<Label>()!;
        label.Text = text;
        Assert.Equal(expected, label.Text);
    }

    [Fact]
    public void A_long_name_is_cut_between_its_letters_and_its_dots_need_no_room()
    {
        var label = Show("Name size=100,50\n  + Label\n  + NameTextLayout").Find("Name")!.Get<Label>()!;
        label.Text = "むに";
        Frame();
        Assert.Equal("むに", label.Text);
        label.Text = string.Concat(Enumerable.Repeat("😺", 20));
        Frame();
        var shortened = label.Text;
        Assert.EndsWith("😺...", shortened);
        label.Text = shortened.Replace("...", "");
        Assert.InRange(label.PreferredWidth, 1, 100);
        label.Text += "😺";
        Assert.True(label.PreferredWidth > 100);
        Frame();
        Assert.Equal(shortened, label.Text);
        label.Object.Hide();
        label.Object.Show();
        Frame();
        Assert.Equal(shortened, label.Text);
    }

    [Theory]
    [InlineData(false, "01222")]
    [InlineData(true, "01201")]
    public void Sprites_follow_each_other(bool loops, string expected)
    {
        var thing = new SceneObject("Sprites");
        var renderer = thing.Add<SpriteRenderer>();
        var sprites = Enumerable
            .Range(0, 3)
            .Select(i => new Sprite($"{i}", new Texture(8, 8), default, default, default));
        thing.Add(
            new SimpleSpriteAnimation
            {
                Sprites = [.. sprites],
                Interval = 0.1f,
                Loop = loops,
            }
        );
        var shown = renderer.Sprite!.Name;
        for (var i = 0; i < 4; i++)
        {
            Frame(0.1f);
            shown += renderer.Sprite!.Name;
        }
        Assert.Equal(expected, shown);
    }

    [Fact]
    public void An_effect_goes_when_its_time_has_passed_each_time_it_is_shown()
    {
        var effect = new SceneObject("Effect");
        var emitter = new SceneObject("Stars", effect).Add<ParticleEmitter>();
        effect.Add(new AutoDeactiveController { Particles = [emitter] });
        for (var round = 0; round < 2; round++)
        {
            effect.Show();
            Frames(4, 0.25f);
            Assert.True(effect.Active && emitter.Enabled);
            Frame();
            Assert.False(effect.Active || emitter.Enabled);
        }
    }

    [Theory]
    [InlineData(1.5f, 1, 0)]
    [InlineData(0.25f, 0.25f, -150)]
    [InlineData(-1, 0, -200)]
    public void A_bar_fills_up_or_slides_in(float value, float share, float place)
    {
        var canvas = Show(
            """
            Filling hidden size=200,20
              + Image
              + ImageBarController imageFill=@Filling
            Sliding hidden size=200,20
              + Image
              + ImageBarController imageFill=@Sliding useSpriteMove
            """
        );
        var bars = canvas.GetAll<ImageBarController>();
        canvas.Get<Canvas>()!.Start(Open());
        Frame();
        Assert.Equal((share, place), Shown());
        bars.ForEach(static bar => bar.Value = 0.5f);
        Frame();
        Assert.Equal((0.5f, -100), Shown());

        (float Share, float Place) Shown() =>
            (canvas.Find("Filling")!.Get<Image>()!.FillAmount, canvas.Find("Sliding")!.Place.AnchoredPosition.X);

        // As a dialog does, after the frame's updates: even the first picture has the value.
        IEnumerator<Wait> Open()
        {
            yield return Wait.Frame;
            foreach (var bar in bars)
            {
                bar.Value = value;
                bar.Object.Show();
            }
        }
    }

    [Fact]
    public void A_borrowed_object_goes_back_to_its_place_among_the_others()
    {
        var home = new SceneObject("Home");
        home.Place.LocalPosition = new(3, 4, 5);
        var things = Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}", home)).ToArray();
        things[1].Place.LocalPosition = new(1, 0, 0);
        var cache = new TransformCache(things[1]);
        things[1].SetParent(null);
        things[1].Place.LocalScale *= 2;
        cache.Load(things[1]);
        Assert.Equal(things, home.Children);
        Assert.Equal((new(4, 4, 5), new(1, 1, 1)), (things[1].Place.Position, things[1].Place.LocalScale));
    }
}
