using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Server.Host;

/// <summary>
/// Counts the running games. Each keeps one connection to "/alive" open. It is sent the world's name, by which it can
/// tell another world's server on the same port, and a second line if games may restart this server.
/// </summary>
sealed class GameWatch(ServerSettings settings, GameServerOptions options, IHostApplicationLifetime server)
{
    static readonly TimeSpan Tick = TimeSpan.FromSeconds(0.5);

    /// <summary>How long the server waits for its first game, which may have died before it connected.</summary>
    static readonly TimeSpan TimeForTheFirstGame = TimeSpan.FromMinutes(10);

    readonly DateTime _changeAtStart = LastChange(options);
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
    /// Ends when the last game has been gone for so long, or at once if program, tables or settings have changed
    /// since the start: the next game needs a server that has read the new ones.
    /// </summary>
    public async Task WaitUntilLeft(TimeSpan idleTimeout)
    {
        while (_games > 0 || Now - _lastSeen < (IsOutdated ? TimeSpan.Zero : idleTimeout))
            await Task.Delay(Tick, options.Clock, server.ApplicationStopping);
    }

    bool IsOutdated => LastChange(options) != _changeAtStart;

    /// <summary>When the program, one of its tables or the world's settings were last written.</summary>
    static DateTime LastChange(GameServerOptions options) =>
        Directory
            .EnumerateFiles(options.MasterFolder, "*", SearchOption.AllDirectories)
            .Append(typeof(GameWatch).Assembly.Location)
            .Append(Path.Combine(options.DataFolder, ServerSettings.FileName))
            .Max(File.GetLastWriteTimeUtc);
}
