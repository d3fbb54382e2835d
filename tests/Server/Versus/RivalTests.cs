using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>The server's own opponent, without a battle around it.</summary>
public sealed class RivalTests
{
    const int TicksInMinute = 60 * Battle.TicksPerSecond;

    [Fact]
    public void It_leaves_its_board_alone_until_the_players_clock_runs()
    {
        var rival = new Rival(TestMaster.Data, pace: 3, new Random(1));
        var first = rival.Play();
        foreach (var time in (float[])[0.5f, 2, 1.5f, 4.9f, 60, 60])
            rival.Hear(new(GameTime: time));
        var last = Play(rival, TicksInMinute)[^1];
        Assert.Equal(first.MineMiniMap, last.MineMiniMap);
        Assert.Equal(0, last.TotalSendAttackPoint);
    }

    [Fact]
    public void It_holds_bombs_and_its_attacks_come_in_bursts_with_pauses()
    {
        var states = Play(Begun(pace: 1.5, seed: 1), TicksInMinute);
        var bombs = Array.ConvertAll(states, static state =>
            state.MineMiniMap.Count(static cell => cell is >= 7 and <= 9)
        );
        var sent = states
            .Zip(states[1..], static (before, after) => after.TotalSendAttackPoint - before.TotalSendAttackPoint)
            .ToArray();
        Assert.True(bombs.Max() >= 6 && bombs.Skip(50).Min() <= 2, "Bombs gather and go off.");
        Assert.True(sent.Max() >= 2, "A chain sends several attacks at once.");
        Assert.Contains(sent.Chunk(2 * Battle.TicksPerSecond), static seconds => seconds.Sum() == 0);
    }

    [Fact]
    public void A_faster_rival_attacks_more_and_a_jammed_one_less()
    {
        var (slow, fast, jammed) = (Attacks(pace: 1), Attacks(pace: 2), Attacks(pace: 2, jammerSeconds: 60));
        Assert.True(slow > 10 && fast > 1.5 * slow && jammed < 0.7 * fast, $"{slow}, {fast}, {jammed}");

        static double Attacks(double pace, int jammerSeconds = 0) =>
            Enumerable
                .Range(0, 10)
                .Average(seed => Play(Begun(pace, seed, jammerSeconds), TicksInMinute)[^1].TotalSendAttackPoint);
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(6)]
    public void The_rain_of_shields_ends_even_a_battle_in_which_nobody_attacks_it(double pace)
    {
        var last = Play(Begun(pace, seed: 1), 3 * TicksInMinute)[^1];
        Assert.Equal((true, 49), (last.IsGiveUp, last.MineShieldCount));
        Assert.All(last.MineMiniMap, static cell => Assert.Equal((int)MapCell.Shield, cell));
    }

    static Rival Begun(double pace, int seed, int jammerSeconds = 0)
    {
        var rival = new Rival(TestMaster.Data, pace, new Random(seed));
        rival.Hear(new(GameTime: 60));
        rival.Hear(new(GameTime: 59.9f, TotalSendJammerPoint: jammerSeconds));
        return rival;
    }

    static BoardState[] Play(Rival rival, int ticks) => [.. Enumerable.Range(0, ticks).Select(_ => rival.Play())];
}
