using System.Diagnostics;

namespace Testing;

/// <summary>For the few tests that wait for other processes, which no test's clock can drive.</summary>
public static class RealTime
{
    /// <summary>Only there to end a test that hangs: far more than any wait takes on an overloaded machine.</summary>
    public static readonly TimeSpan HangTimeout = TimeSpan.FromMinutes(5);

    /// <summary>Runs a program to its end, and gives its exit code and all that it has written.</summary>
    public static async Task<(int Code, string Output)> Run(ProcessStartInfo program)
    {
        (program.RedirectStandardOutput, program.RedirectStandardError) = (true, true);
        using var process = Process.Start(program)!;
        using var timeout = new CancellationTokenSource(HangTimeout);
        using var end = timeout.Token.Register(() => process.Kill(entireProcessTree: true));
        var output = await Task.WhenAll(
            process.StandardOutput.ReadToEndAsync(),
            process.StandardError.ReadToEndAsync()
        );
        await process.WaitForExitAsync();
        return (process.ExitCode, string.Concat(output));
    }
}
