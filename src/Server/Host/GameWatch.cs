using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Server.Host;

/// <summary>
/// Knows whether games are there. Each keeps one connection to "/alive" open: it gets the world's name, so that it notices
/// a stranger on the port, a second line if games may start the server again, and then nothing more until one of the two
/// ends.
/// </summary>
sealed class GameWatch(ServerSettings settings, GameServerOptions options, IHostApplicationLifetime server)
{
    static readonly TimeSpan Tick = TimeSpan.FromSeconds(0.5);

    /// <summary>The game that started the server may have died before it said hello.</summary>
    static readonly TimeSpan TimeForTheFirstGame = TimeSpan.FromMinutes(10);

    readonly DateTime _made = NewestPart(options);
    int _games;
    TimeSpan _lastSeen = Now + TimeForTheFirstGame;

    /// <summary>The clock that nobody can set.</summary>
    static TimeSpan Now => TimeSpan.FromMilliseconds(Environment.TickCount64);

    public async Task Greet(HttpContext http)
    {
        Interlocked.Increment(ref _games);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(
            http.RequestAborted,
            server.ApplicationStopping
        );
        try
        {
            var owner = options.BelongsToGames ? ServerProgram.ForGames + "\n" : "";
            await http.Response.WriteAsync($"{settings.World}\n{owner}", end.Token);
            await http.Response.Body.FlushAsync(end.Token);
            await Task.Delay(Timeout.Infinite, end.Token);
        }
        catch (OperationCanceledException) { }
        finally
        {
            _lastSeen = Now;
            Interlocked.Decrement(ref _games);
        }
    }

    /// <summary>
    /// Ends when the last game has been gone for so long, or at once if there is a newer build by then: the next game wants
    /// a server of its own kind.
    /// </summary>
    public async Task WaitUntilLeft(TimeSpan patience)
    {
        while (_games > 0 || Now - _lastSeen < (IsOutdated ? TimeSpan.Zero : patience))
            await Task.Delay(Tick, server.ApplicationStopping);
    }

    bool IsOutdated => NewestPart(options) != _made;

    /// <summary>When the program or one of its tables was last written.</summary>
    static DateTime NewestPart(GameServerOptions options) =>
        Directory
            .EnumerateFiles(options.MasterFolder, "*", SearchOption.AllDirectories)
            .Append(typeof(GameWatch).Assembly.Location)
            .Max(File.GetLastWriteTimeUtc);
}
