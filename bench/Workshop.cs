using System.Diagnostics;

namespace Bench;

/// <summary>Runs the project's own commands.</summary>
static class Workshop
{
    /// <summary>The folder with the two commands, somewhere above this program.</summary>
    public static string Root { get; } = FindRoot();

    /// <summary>How long a command takes from its start to its end.</summary>
    public static async Task<TimeSpan> Time(string command, params string[] arguments)
    {
        var start = new ProcessStartInfo(command, arguments)
        {
            WorkingDirectory = Root,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var clock = Stopwatch.StartNew();
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        var time = clock.Elapsed;
        return process.ExitCode == 0 ? time : throw new InvalidOperationException($"{command}: {await errors}");
    }

    static string FindRoot()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "play")))
            at = Path.GetDirectoryName(at)!;
        return at;
    }
}
