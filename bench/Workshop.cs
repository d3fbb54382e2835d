using System.Diagnostics;

namespace Bench;

/// <summary>Runs the project's own commands.</summary>
static class Workshop
{
    /// <summary>The folder with the two commands, somewhere above this program.</summary>
    public static string Root { get; } = FindRoot();

    /// <summary>How long a command takes from its start to its end.</summary>
    public static Task<TimeSpan> Time(string command, params string[] arguments) =>
        TimeUntil(line: null, command, arguments);

    /// <summary>How long a command takes until it prints a line that ends so. It runs to its end all the same.</summary>
    public static async Task<TimeSpan> TimeUntil(string? line, string command, params string[] arguments)
    {
        var clock = Stopwatch.StartNew();
        using var process = Start(command, arguments);
        var errors = process.StandardError.ReadToEndAsync();
        TimeSpan? time = null;
        while (await process.StandardOutput.ReadLineAsync() is { } printed)
        {
            if (line is not null && printed.EndsWith(line))
                time ??= clock.Elapsed;
        }
        await process.WaitForExitAsync();
        return process.ExitCode == 0
            ? time ?? clock.Elapsed
            : throw new InvalidOperationException($"{command}: {await errors}");
    }

    /// <summary>Runs a command to its end and gives the numbers in the last line that it prints.</summary>
    public static async Task<double[]> ReadNumbers(
        string command,
        string argument,
        Dictionary<string, string>? environment = null
    )
    {
        var start = Describe(command, argument);
        foreach (var (name, value) in environment ?? [])
            start.Environment[name] = value;
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var printed = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        return process.ExitCode == 0
            ? Array.ConvertAll(printed.TrimEnd().Split('\n')[^1].Split(' '), double.Parse)
            : throw new InvalidOperationException($"{command} {argument}: {await errors}");
    }

    /// <summary>Starts a command, whose output the caller has to read.</summary>
    public static Process Start(string command, params string[] arguments) =>
        Process.Start(Describe(command, arguments))!;

    static ProcessStartInfo Describe(string command, params string[] arguments) =>
        new(command, arguments)
        {
            WorkingDirectory = Root,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };

    /// <summary>Reads a command's output up to a line that ends so. False if the command ends without one.</summary>
    public static async Task<bool> Prints(Process process, string line)
    {
        while (await process.StandardOutput.ReadLineAsync() is { } printed)
        {
            if (printed.EndsWith(line))
                return true;
        }
        return false;
    }

    static string FindRoot()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "play")))
            at = Path.GetDirectoryName(at)!;
        return at;
    }
}
