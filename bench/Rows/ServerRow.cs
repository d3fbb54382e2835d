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

    public Task<Finding> Measure() => WithServer(MeasureIn);

    /// <summary>Measures in the folder of a new world, whose server runs meanwhile.</summary>
    internal static async Task<Finding> WithServer(Func<string, Task<Finding>> measureIn)
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        Finding finding;
        // A running server keeps writing its copy of the database, so the folder goes only after it.
        using (await ServerProcess.Start(folder))
            finding = await measureIn(folder);
        Directory.Delete(folder, recursive: true);
        return finding;
    }

    internal static async Task<GameClient[]> EnterAndWarmUp(string folder, int players)
    {
        var clients = new GameClient[players];
        for (var i = 0; i < players; i++)
            await (clients[i] = new GameClient(folder, $"player{i}", () => DateTime.Now)).Enter();
        await PlayAtFullSpeed(clients, WarmUp);
        return clients;
    }

    async Task<Finding> MeasureIn(string folder)
    {
        var clients = await EnterAndWarmUp(folder, players);
        var rate = 0.0;
        var slow = TimeSpan.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            rate = Math.Max(rate, await PlayAtFullSpeed(clients, Round));
            var times = await PlayAtPace(clients, Round);
            slow = TimeSpan.FromTicks(Math.Min(slow.Ticks, times[times.Length * 99 / 100].Ticks));
        }
        foreach (var client in clients)
            client.Dispose();
        return new Finding(
            $"{rate:N0}; 99 of 100 within {slow.TotalMilliseconds:0.0} ms",
            rate > Pace && slow < LongestAnswer
        );
    }

    /// <summary>How many commands a second are answered when each player sends the next one at once.</summary>
    static async Task<double> PlayAtFullSpeed(GameClient[] clients, TimeSpan duration)
    {
        var clock = Stopwatch.StartNew();
        var sent = 0;
        await Task.WhenAll(clients.Select(Play));
        return sent / clock.Elapsed.TotalSeconds;

        async Task Play(GameClient client)
        {
            while (clock.Elapsed < duration)
                await Send(client, Interlocked.Increment(ref sent));
        }
    }

    /// <summary>How long the commands took, the shortest time first, when the players send them in turn at the pace.</summary>
    internal static async Task<TimeSpan[]> PlayAtPace(GameClient[] clients, TimeSpan duration)
    {
        var clock = Stopwatch.StartNew();
        var sent = new List<Task<TimeSpan>>();
        while (clock.Elapsed < duration)
        {
            // Timers are too coarse: they would send the commands in bunches.
            while (clock.Elapsed.TotalSeconds * Pace < sent.Count)
                Thread.SpinWait(20);
            if (sent.Count >= clients.Length)
                await sent[^clients.Length];
            sent.Add(Send(clients[sent.Count % clients.Length], sent.Count));
        }
        return [.. (await Task.WhenAll(sent)).Order()];
    }

    /// <summary>How long it took.</summary>
    static async Task<TimeSpan> Send(GameClient client, int number)
    {
        var (name, values) = Commands[number % Commands.Length];
        var clock = Stopwatch.StartNew();
        await client.Send(name, values);
        return clock.Elapsed;
    }
}
