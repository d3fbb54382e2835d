/*
 * Runs the server program as a separate process on a given data folder, so that a test can kill it
 * and see what the next process finds there. Start and KillAndRestart launch it and return once it
 * has answered a request at the port named in the folder's server.port file. Dispose kills the
 * process and leaves the folder in place.
 */
using System.Diagnostics;

namespace Server.Tests;

/// <summary>The server as players have it: a process that can be killed.</summary>
public sealed class ServerProcess : IDisposable
{
    readonly string _dataFolder;
    Process _process;

    ServerProcess(string dataFolder)
    {
        _dataFolder = dataFolder;
        _process = Launch();
    }

    /// <summary>Starts it in a new folder and waits until it answers.</summary>
    public static async Task<ServerProcess> Start(string dataFolder)
    {
        var server = new ServerProcess(dataFolder);
        await server.WaitUntilAlive();
        return server;
    }

    public async Task KillAndRestart()
    {
        _process.Kill();
        // The old process has to be gone before the next starts, as both work in the same data
        // folder.
        await _process.WaitForExitAsync();
        _process.Dispose();
        _process = Launch();
        await WaitUntilAlive();
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    Process Launch() =>
        Process.Start(
            new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Server"), ["--data", _dataFolder])
            {
                RedirectStandardOutput = true,
            }
        )!;

    async Task WaitUntilAlive()
    {
        using var http = new HttpClient();
        // Ends when the process does, so a server that fails at its start gives an exception and
        // not an endless wait.
        while (!_process.HasExited)
            try
            {
                // The file may not exist yet, or may still name the port of a killed process. In
                // both cases the attempt fails and the file is read again after 20 milliseconds.
                var port = await File.ReadAllTextAsync(Path.Combine(_dataFolder, "server.port"));
                using var greeting = await http.GetAsync(
                    $"http://127.0.0.1:{port}/alive",
                    HttpCompletionOption.ResponseHeadersRead
                );
                return;
            }
            catch (Exception error) when (error is HttpRequestException or FileNotFoundException)
            {
                await Task.Delay(20);
            }
        throw new InvalidOperationException("The server ended before it answered.");
    }
}
