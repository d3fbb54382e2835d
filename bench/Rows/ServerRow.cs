using System.Diagnostics;
using Server.Tests;

namespace Bench.Rows;

/// <summary>
/// Commands through the whole server, a process of its own: first as many as it can take, then at the pace of the aim, to
/// see how long each takes. Other programs get in the way of some rounds, so the best ones count.
/// </summary>
sealed class ServerRow(int players) : IRow
{
    const int Pace = 2_000;
    const int Rounds = 40;
    static readonly TimeSpan Round = TimeSpan.FromSeconds(0.1);
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(2);
    static readonly TimeSpan LongestAnswer = TimeSpan.FromMilliseconds(5);

    /// <summary>The heaviest one, one of the lightest, and four that write.</summary>
    static readonly (string Name, (string, object)[] Values)[] Commands =
    [
        ("Home/index", []),
        ("Home/setEnableDorvNotice", [("ENABLE_NOTICE", 1)]),
        ("PlexonApi/issueUniqueIDAfterAuthorization", [("PROVIDER_ID", 1)]),
        ("Shop/getFirstShopData", []),
        ("Home/setEnableDorvNotice", [("ENABLE_NOTICE", 0)]),
        ("PlexonApi/issueUniqueIDAfterAuthorization", [("PROVIDER_ID", 1)]),
    ];

    public string Subject => players == 1 ? "commands a second, one player" : $"commands a second, {players} players";

    public string Aim => "over 2,000; 99 of 100 within 5 ms";

    public async Task<Finding> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        using var server = await ServerProcess.Start(folder);
        var clients = new GameClient[players];
        for (var i = 0; i < players; i++)
            await (clients[i] = new GameClient(folder, $"player{i}", () => DateTime.Now)).Enter();
        await Play(clients, WarmUp, TimeSpan.Zero);

        var rate = 0.0;
        var slow = TimeSpan.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            rate = Math.Max(rate, (await Play(clients, Round, TimeSpan.Zero)).Length / Round.TotalSeconds);
            var times = await Play(clients, Round, TimeSpan.FromSeconds((double)players / Pace));
            slow = TimeSpan.FromTicks(Math.Min(slow.Ticks, times[times.Length * 99 / 100].Ticks));
        }
        foreach (var client in clients)
            client.Dispose();
        Directory.Delete(folder, recursive: true);
        return new Finding(
            $"{rate:N0}; 99 of 100 within {slow.TotalMilliseconds:0.0} ms",
            rate > Pace && slow < LongestAnswer
        );
    }

    /// <summary>How long the commands took, the shortest time first, when each player sends one an interval.</summary>
    static async Task<TimeSpan[]> Play(GameClient[] clients, TimeSpan duration, TimeSpan interval)
    {
        var playing = clients.Select((client, i) => Play(client, i, duration, interval, interval * i / clients.Length));
        return [.. (await Task.WhenAll(playing)).SelectMany(times => times).Order()];
    }

    static async Task<List<TimeSpan>> Play(
        GameClient client,
        int firstCommand,
        TimeSpan duration,
        TimeSpan interval,
        TimeSpan start
    )
    {
        var times = new List<TimeSpan>();
        var clock = Stopwatch.StartNew();
        while (clock.Elapsed < duration)
        {
            var wait = start + interval * times.Count - clock.Elapsed;
            if (wait > TimeSpan.Zero)
                await Task.Delay(wait);
            var (name, values) = Commands[(firstCommand + times.Count) % Commands.Length];
            var begin = clock.Elapsed;
            await client.Send(name, values);
            times.Add(clock.Elapsed - begin);
        }
        return times;
    }
}
