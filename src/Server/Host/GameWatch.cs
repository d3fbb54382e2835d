using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Server.Host;

/// <summary>
/// Counts the running games. Each keeps one connection to "/alive" open. It is sent the world's name, by which it can
/// tell another world's server on the same port, and a second line if games may restart this server.
/// </summary>
sealed class GameWatch(ServerSettings settings, GameServerOptions options, IHostApplicationLifetime server)
{
    static readonly TimeSpan Tick = TimeSpan.FromSeconds(0.1);

    /// <summary>A game whose connection broke is back by then.</summary>
    static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(0.2);

    /// <summary>
    /// How long the server waits for its first game, which may have been closed before it connected. On a slow machine, one
    /// takes half a minute to do so.
    /// </summary>
    static readonly TimeSpan TimeForTheFirstGame = TimeSpan.FromMinutes(1);

    readonly long _start = options.Clock.GetTimestamp();
    int _games;
    TimeSpan _lastSeen = TimeForTheFirstGame;

    /// <summary>The time since the start, which no change of the machine's date moves.</summary>
    TimeSpan Now => options.Clock.GetElapsedTime(_start);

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
    /// Ends soon after the last game. Whoever then restores a backup of the world, or changes a table, meets a new server
    /// at the next start, and not one that has the old files open.
    /// </summary>
    public async Task WaitUntilLeft()
    {
        while (_games > 0 || Now - _lastSeen < TimeToReturn)
            await Task.Delay(Tick, options.Clock, server.ApplicationStopping);
    }
}
