using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class ParticleTests : EngineTest
{
    static readonly Sprite Spark = new("", new Texture(8, 8), new Rect(0, 0, 8, 8), default, default);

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
    public void A_pause_holds_particles_and_a_stop_lets_them_fly_on()
    {
        var emitter = Emit();
        Frames(30);
        emitter.Pause();
        Frames(90);
        Assert.Equal(8, emitter.Count);
        emitter.Play();
        emitter.Stop();
        Frames(2);
        Assert.Equal(5, emitter.Count);
        emitter.Clear();
        Assert.Equal(0, emitter.Count);
    }

    static ParticleEmitter Emit()
    {
        var emitter = new SceneObject("Sparks").Add<ParticleEmitter>();
        (emitter.Sprites, emitter.Burst, emitter.Rate, emitter.Life) = ([Spark], 3, 10, new Vector2(0.505f));
        emitter.Play();
        return emitter;
    }
}
