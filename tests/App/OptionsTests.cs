using System.Diagnostics;
using Server;
using Xunit;

namespace App.Tests;

/// <summary>The real program, started in an empty folder that is also its user's home.</summary>
public sealed class OptionsTests : IDisposable
{
    readonly string _home = Directory.CreateTempSubdirectory("munyora-").FullName;

    public void Dispose() => Directory.Delete(_home, recursive: true);

    [Theory]
    [InlineData("--help", 0, "むにょらくるりん")]
    [InlineData("--date world", 2, "no option --date")]
    [InlineData("world", 2, "no option world")]
    [InlineData("--server --data", 2, "--data wants DIR")]
    [InlineData("--data --scene Gallery", 2, "--data wants DIR")]
    [InlineData("--data one --data two", 2, "twice")]
    [InlineData("--after 0,5", 2, "no number")]
    [InlineData("--shot nowhere/shot.png", 2, "nowhere")]
    public async Task Help_and_mistakes_start_nothing(string arguments, int exitCode, string answer)
    {
        var (code, output) = await Run(arguments);

        Assert.Equal(exitCode, code);
        Assert.Contains(answer, output);
        Assert.Empty(Directory.GetFileSystemEntries(_home));
    }

    [Theory]
    [InlineData("--scene Nowhere", "no scene \"Nowhere\"")]
    [InlineData("--tap Nothing --after 0", "no \"Nothing\" to tap")]
    public async Task A_preview_of_something_that_is_not_there_fails(string arguments, string answer)
    {
        await using var server = await GameServer.Start(GameServerOptions.ForWorld(Path.Combine(_home, "world")));

        var (code, output) = await Run($"--data world {arguments}");

        Assert.Equal(1, code);
        Assert.Contains(answer, output);
    }

    async Task<(int Code, string Output)> Run(string arguments)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "munyora"), arguments)
        {
            WorkingDirectory = _home,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                ["HOME"] = _home,
                ["XDG_DATA_HOME"] = null,
                ["XDG_CACHE_HOME"] = null,
                ["LC_ALL"] = "en_US.ISO-8859-1",
            },
        };
        using var process = Process.Start(start)!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        using var end = patience.Token.Register(() => process.Kill(entireProcessTree: true));
        var output = await Task.WhenAll(
            process.StandardOutput.ReadToEndAsync(),
            process.StandardError.ReadToEndAsync()
        );
        await process.WaitForExitAsync();
        return (process.ExitCode, string.Concat(output));
    }
}
