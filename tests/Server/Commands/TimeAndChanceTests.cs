/*
 * Checks the server's clock offset, which counts only together with the developer setting, and the
 * seed, which fixes what is drawn by chance. Each check asks freshly started worlds and compares
 * their replies.
 */
using Xunit;

namespace Server.Tests;

public class TimeAndChanceTests
{
    [Theory]
    [InlineData("""{ "developer": true, "hoursAhead": 5 }""", 5)]
    [InlineData("""{ "hoursAhead": 5 }""", 0)]
    public async Task Only_a_developers_world_runs_ahead(string settings, int hours)
    {
        await using var world = await TestWorld.Start(options => TestWorld.With(options, settings));
        using var client = world.Client();
        Assert.Equal(world.Now.AddHours(hours), (await client.Send("Title/getServerTime")).ServerTime);
    }

    [Fact]
    public async Task A_seed_repeats_the_draws()
    {
        Assert.Equal(await Draws(seed: 7), await Draws(seed: 7));
        Assert.NotEqual(await Draws(seed: 7), await Draws(seed: 8));
        Assert.NotEqual(await Draws(seed: null), await Draws(seed: null));
    }

    /// <summary>
    /// Draws twice in a world of its own. Comparing pairs tests the sequence and not just its first
    /// number, and makes a chance match between different seeds less likely.
    /// </summary>
    static async Task<(int, int)> Draws(int? seed)
    {
        await using var world = await TestWorld.Start(options => options with { Seed = seed });
        using var player = await world.Enter();
        return ((await player.Send("Probe/draw")).Int("NUMBER"), (await player.Send("Probe/draw")).Int("NUMBER"));
    }
}
