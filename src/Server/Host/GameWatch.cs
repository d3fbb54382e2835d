using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Server.Host;

/// <summary>
/// Knows whether games are there. Each keeps one connection to "/alive" open: it gets the world's name, so that it notices
/// a stranger on the port, and then nothing more until one of the two ends.
/// </summary>
sealed class GameWatch(ServerSettings settings, GameServerOptions options, IHostApplicationLifetime server)
{
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.5);

    readonly DateTime _built = LastBuilt(options.MasterFolder);
    int _games;

    // By the clock that nobody can set.
    long _lastSeen = long.MaxValue;

    public async Task Greet(HttpContext http)
    {
        Interlocked.Increment(ref _games);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(
            http.RequestAborted,
            server.ApplicationStopping
        );
        try
        {
            await http.Response.WriteAsync(settings.World + "\n", end.Token);
            await http.Response.Body.FlushAsync(end.Token);
            await Task.Delay(Timeout.Infinite, end.Token);
        }
        catch (OperationCanceledException) { }
        finally
        {
            Volatile.Write(ref _lastSeen, Environment.TickCount64);
            Interlocked.Decrement(ref _games);
        }
    }

    /// <summary>
    /// Ends when the last game has been gone for so long. The first one may take its time to come. When the program or the
    /// tables were built anew it ends as soon as no game is there: the next game wants a server of its own kind.
    /// </summary>
    public async Task WaitUntilLeft(TimeSpan patience)
    {
        while (_games > 0 || !HasPassed(patience) && LastBuilt(options.MasterFolder) == _built)
            await Task.Delay(Pause, server.ApplicationStopping);
    }

    bool HasPassed(TimeSpan patience) =>
        Environment.TickCount64 - Volatile.Read(ref _lastSeen) >= patience.TotalMilliseconds;

    static DateTime LastBuilt(string masterFolder) =>
        Directory
            .EnumerateFiles(masterFolder, "*", SearchOption.AllDirectories)
            .Append(typeof(GameWatch).Assembly.Location)
            .Max(File.GetLastWriteTimeUtc);
}
