using System.Diagnostics;
using Server.Tests;

namespace Bench.Rows;

/// <summary>
/// Commands through the whole server, a process of its own: first as many as it can take, then at the pace of the aim to
/// see how long each takes.
/// </summary>
sealed class ServerRow(int players) : IRow
{
    const int Pace = 2_000;
    static readonly TimeSpan LongestAnswer = TimeSpan.FromMilliseconds(5);
    static readonly TimeSpan Duration = TimeSpan.FromSeconds(2);

    /// <summary>One heavy reading and two writings.</summary>
    static readonly (string Name, (string, object)[] Values)[] Commands =
    [
        ("Home/index", []),
        ("Home/setEnableDorvNotice", [("ENABLE_NOTICE", 1)]),
        ("Home/setEnableDorvNotice", [("ENABLE_NOTICE", 0)]),
    ];

    public string Subject => players == 1 ? "commands a second, one player" : $"commands a second, {players} players";

    public string Aim => "over 2,000; 99 of 100 within 5 ms";

    public async Task<Finding> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        using var server = await ServerProcess.Start(folder);
        var clients = Enumerable
            .Range(0, players)
            .Select(i => new GameClient(folder, $"player{i}", () => DateTime.Now))
            .ToArray();
        await Task.WhenAll(clients.Select(client => client.Enter()));
        await Play(clients, TimeSpan.Zero);

        var rate = (await Play(clients, TimeSpan.Zero)).Count / Duration.TotalSeconds;
        var times = await Play(clients, TimeSpan.FromSeconds((double)players / Pace));
        times.Sort();
        var slow = times[times.Count * 99 / 100];
        Directory.Delete(folder, recursive: true);
        return new Finding(
            $"{rate:N0}; 99 of 100 within {slow.TotalMilliseconds:0.0} ms",
            rate > Pace && slow < LongestAnswer
        );
    }

    /// <summary>How long each command took.</summary>
    static async Task<List<TimeSpan>> Play(GameClient[] clients, TimeSpan interval) =>
        [
            .. (
                await Task.WhenAll(
                    clients.Select((client, i) => Task.Run(() => Play(client, interval, interval * i / clients.Length)))
                )
            ).SelectMany(times => times),
        ];

    static async Task<List<TimeSpan>> Play(GameClient client, TimeSpan interval, TimeSpan start)
    {
        var times = new List<TimeSpan>();
        var clock = Stopwatch.StartNew();
        while (clock.Elapsed < Duration)
        {
            var wait = start + interval * times.Count - clock.Elapsed;
            if (wait > TimeSpan.Zero)
                await Task.Delay(wait);
            var (name, values) = Commands[times.Count % Commands.Length];
            var begin = clock.Elapsed;
            await client.Send(name, values);
            times.Add(clock.Elapsed - begin);
        }
        return times;
    }
}
