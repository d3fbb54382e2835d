using System.Diagnostics;

namespace Server.Tests;

/// <summary>The server as players have it: a process that can be killed.</summary>
public sealed class ServerProcess : IDisposable
{
    readonly string _dataFolder;
    readonly string? _home;
    Process _process;

    ServerProcess(string dataFolder, string? home)
    {
        (_dataFolder, _home) = (dataFolder, home);
        // A port that the system gives to nobody, or another test's server could get it while this one is down.
        if (home is null)
            File.WriteAllText(Path.Combine(dataFolder, "server.port"), $"{Random.Shared.Next(20_000, 30_000)}");
        _process = Launch();
    }

    /// <summary>Starts it in a new folder and waits until it listens.</summary>
    /// <param name="home">A user's home, where the server finds the folder by itself.</param>
    public static async Task<ServerProcess> Start(string dataFolder, string? home = null)
    {
        var server = new ServerProcess(dataFolder, home);
        await server.WaitUntilAlive();
        return server;
    }

    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    /// <summary>Starts a killed server again in its world.</summary>
    public async Task Restart()
    {
        _process.Dispose();
        _process = Launch();
        await WaitUntilAlive();
    }

    public void Dispose()
    {
        Kill();
        _process.Dispose();
    }

    Process Launch()
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Server"))
        {
            RedirectStandardOutput = true,
        };
        if (_home is null)
        {
            start.ArgumentList.Add("--data");
            start.ArgumentList.Add(_dataFolder);
        }
        else
            (start.Environment["HOME"], start.Environment["XDG_DATA_HOME"]) = (_home, null);
        return Process.Start(start)!;
    }

    async Task WaitUntilAlive()
    {
        while (await _process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (line.Contains("listens on port"))
                return;
        }
        throw new InvalidOperationException("The server ended before it listened.");
    }
}
