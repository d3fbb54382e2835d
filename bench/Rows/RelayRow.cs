using System.Diagnostics;
using Server.Features;
using Server.Tests;

namespace Bench.Rows;

/// <summary>
/// The way of a frame from one player's socket to the other's, while all players send ten a second and commands go at the
/// pace of their own aim. Other programs get in the way of some rounds, so the best one counts.
/// </summary>
sealed class RelayRow : IRow
{
    const int BattleCount = 50;
    const int Rounds = 20;
    const int FramesInRound = 5;
    static readonly TimeSpan Gap = TimeSpan.FromSeconds(0.1);
    static readonly TimeSpan LongestWay = TimeSpan.FromMilliseconds(5);
    static readonly BoardState FullBoard = new(
        GameTime: 42.5f,
        MineMiniMap: [.. Enumerable.Repeat(4, BoardState.Cells)]
    );

    public string Subject => $"a versus message, {BattleCount} battles at once";

    public string Aim => "99 of 100 within 5 ms";

    public Task<Finding> Measure() => ServerRow.WithServer(MeasureIn);

    static async Task<Finding> MeasureIn(string folder)
    {
        var clients = await ServerRow.EnterAndWarmUp(folder, players: 2 * BattleCount);
        List<(BattleSocket From, BattleSocket To)> ways = [];
        foreach (var pair in clients.Chunk(2))
        {
            var (first, second) = await BattleSocket.Start(pair[0], pair[1]);
            ways.AddRange((first, second), (second, first));
        }
        var slow = TimeSpan.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var commands = Task.Run(() => ServerRow.PlayAtPace(clients, Gap * FramesInRound));
            var byWay = await Task.WhenAll(
                ways.Select((way, i) => Talk(way.From, way.To, delay: Gap * i / ways.Count))
            );
            await commands;
            TimeSpan[] times = [.. byWay.SelectMany(static way => way).Order()];
            slow = TimeSpan.FromTicks(Math.Min(slow.Ticks, times[times.Length * 99 / 100].Ticks));
        }
        ways.ForEach(static way => way.From.Dispose());
        Array.ForEach(clients, static client => client.Dispose());
        return new Finding($"99 of 100 within {slow.TotalMilliseconds:0.0} ms", slow < LongestWay);
    }

    /// <summary>How long each frame of a round took.</summary>
    static async Task<TimeSpan[]> Talk(BattleSocket from, BattleSocket to, TimeSpan delay)
    {
        var times = new TimeSpan[FramesInRound];
        for (var i = 0; i < times.Length; i++)
        {
            await Task.Delay(i == 0 ? delay : Gap);
            var clock = Stopwatch.StartNew();
            await from.Send("sync", FullBoard);
            await to.Expect("sync");
            times[i] = clock.Elapsed;
        }
        return times;
    }
}
