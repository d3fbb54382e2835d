using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class ParticleTests : FrameTest, IDisposable
{
    static readonly Sprite Spark = new("", new Texture(100, 100), new Rect(0, 0, 100, 100), new(0.5f), default);

    readonly TestCard _card = new();

    public ParticleTests()
    {
        Display.Card = _card;
        var camera = new SceneObject("Camera");
        camera.Place.Position = new Vector3(0, 0, -100);
        camera.Add<Camera>();
    }

    CardVertex[] Corners => [.. _card.Steps.SelectMany(static step => step.Corners)];

    /// <summary>The middles of the particles that were drawn last.</summary>
    Vector2[] Places => [.. Corners.Select(InWorld).Chunk(4).Select(static c => (c[0] + c[1] + c[2] + c[3]) / 4)];

    public void Dispose() => Display.Card = null;

    [Fact]
    public void Particles_come_live_out_their_time_and_begin_anew_when_shown_again()
    {
        var emitter = Emit();
        Frames(30);
        Assert.Equal(3 + 5, emitter.Count);
        // The last of them comes at the end of the second in which they come, and lives for another half.
        Frames(31);
        Assert.Equal(5, emitter.Count);
        Frames(31);
        Assert.Equal(0, emitter.Count);
        emitter.Object.Hide();
        emitter.Object.Show();
        Frame();
        Assert.Equal(3, emitter.Count);
    }

    [Theory]
    [InlineData(Clock.Game, 0, 1, 0)]
    [InlineData(Clock.Real, 0, 1, 8)]
    [InlineData(Clock.Real, 1, 0, 0)]
    public void An_emitter_goes_by_its_clock_and_its_own_time(Clock clock, float gameScale, float ownScale, int count)
    {
        var emitter = Emit();
        (emitter.Clock, emitter.TimeScale, Time.Scale) = (clock, ownScale, gameScale);
        Frames(30);
        Assert.Equal(count, emitter.Count);
    }

    [Fact]
    public void Particles_repeat_with_the_seed_and_leave_the_rules_their_own_chance()
    {
        Luck.Seed(7);
        var nextRule = Luck.Rules.Next();
        Assert.Equal(Fly(), Fly());
        Assert.Equal(nextRule, Luck.Rules.Next());

        CardVertex[] Fly()
        {
            var emitter = Show("burst=5 speed=1,3");
            Luck.Seed(7);
            Frames(10);
            emitter.Object.Destroy();
            return Corners;
        }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(5)]
    public void A_braked_particle_takes_the_same_path_at_any_frame_rate(int framesPerSecond)
    {
        Show("burst=1 life=9,9 direction=90 spread=0 speed=8,8 drag=8 pull=0,-8");
        for (var i = 0; i <= 2 * framesPerSecond; i++)
            Runtime.Frame(1f / framesPerSecond);
        Assert.Equal(1, Places[0].X, 0.01f);
        Assert.Equal(-2 + 1 / 8f, Places[0].Y, 0.01f);
    }

    [Theory]
    [InlineData("sizeCurve=\"0:0 0.5:2 1:0\"", 2, 2)]
    [InlineData("widthCurve=\"0:1 1:0\"", 0.5f, 1)]
    [InlineData("direction=90 spread=0 speed=4,4 stretch=0.5", 3, 1)]
    [InlineData("isRing size=2,2 widthCurve=0:0.1", 4, 4)]
    public void Half_way_through_its_life_a_particle_has_the_shape_that_it_was_given(
        string line,
        float width,
        float height
    )
    {
        Show($"burst=1 {line}");
        Frames(31);
        var points = Array.ConvertAll(Corners, InWorld);
        Assert.Equal(width, points.Max(p => p.X) - points.Min(p => p.X), 0.01f);
        Assert.Equal(height, points.Max(p => p.Y) - points.Min(p => p.Y), 0.01f);
    }

    [Fact]
    public void Colours_take_turns_and_neither_a_change_of_colour_nor_fading_greys_them()
    {
        Show("burst=2 colors=#ffff00,#ff0000 endColor=#0000ff fade=0,1");
        Frame();
        Assert.Equal([new(255, 255, 0), new Color32(255, 0, 0)], Corners.Select(c => c.Color).Distinct());
        Frames(30);
        Assert.All(Corners, static corner =>
        {
            var (r, g, b, cover) = corner.Color;
            Assert.InRange(Math.Max(r, Math.Max(g, b)) - Math.Min(r, Math.Min(g, b)), 126, 129);
            Assert.InRange(cover, 62, 66);
        });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_emitter_bursts_once_where_each_particle_of_its_source_ends(bool sourceMovesFirst)
    {
        var earlier = sourceMovesFirst ? null : Show("burst=3");
        var source = Show("burst=2 life=0.2,0.2 stagger=0.2 speed=3,3 goal=1,2 homing=\"0:0 1:1\"");
        var follower = earlier ?? Show("burst=3");
        follower.Source = source;
        for (var i = 0; i < 40; i++)
        {
            Frame();
            Assert.False(follower.IsOver);
        }
        Assert.Equal(6, follower.Count);
        Assert.All(Places, static place => Assert.True(Vector2.Distance(new Vector2(1, 2), place) < 0.01f));
        Frames(60);
        Assert.True(follower.IsOver);
    }

    /// <summary>An emitter with these settings, whose picture is one unit wide and high.</summary>
    ParticleEmitter Show(string settings)
    {
        var path = $"Emitter{Files.Count}";
        Write($"{path}.tmpl", $"Emitter\n  + ParticleEmitter {settings}");
        var emitter = Template.Load(path)!.Create().Need<ParticleEmitter>();
        emitter.Sprites = [Spark];
        return emitter;
    }

    static Vector2 InWorld(CardVertex corner) => corner.Position * Screen.Size / Screen.Height * 5;

    static ParticleEmitter Emit()
    {
        var emitter = new SceneObject("Sparks").Add<ParticleEmitter>();
        (emitter.Sprites, emitter.Burst, emitter.Rate, emitter.Life) = ([Spark], 3, 10, new Vector2(0.505f));
        return emitter;
    }
}
