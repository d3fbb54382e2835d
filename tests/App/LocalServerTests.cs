using System.Diagnostics;
using System.Net.Sockets;
using Xunit;

namespace App.Tests;

public sealed class LocalServerTests : IDisposable
{
    static readonly string Program = Path.Combine(AppContext.BaseDirectory, "munyora");
    static readonly TimeSpan Timeout = RealTime.HangTimeout;

    readonly string _world = Directory.CreateTempSubdirectory("munyora-").FullName;

    Process[] Servers => Array.FindAll(Process.GetProcessesByName("munyora"), Serves);

    /// <summary>A server that was started by hand would stay.</summary>
    public void Dispose()
    {
        foreach (var server in Servers)
        {
            server.Kill();
            server.WaitForExit();
        }
        Directory.Delete(_world, recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_dead_server_comes_back_if_it_was_an_earlier_games_but_not_if_somebody_runs_it_by_hand(bool isGames)
    {
        string[] arguments = ["--server", "--data", _world];
        using var server = Process.Start(Program, isGames ? [.. arguments, "--for-games"] : arguments);
        Assert.True(SpinWait.SpinUntil(Answers, Timeout));
        using var game = new LocalServer(Program, _world);
        Assert.True(SpinWait.SpinUntil(() => game.IsReady, Timeout));

        server.Kill();
        server.WaitForExit();

        // The dead server's port says nothing: another test's server may have taken it.
        var wait = isGames ? Timeout : TimeSpan.FromSeconds(2);
        Assert.Equal(isGames, SpinWait.SpinUntil(() => Answers() && Servers.Length > 0, wait));
    }

    [Fact]
    public void A_server_that_cannot_start_is_tried_again_and_says_why()
    {
        var missing = Path.Combine(_world, "munyora");
        using var game = new LocalServer(missing, _world);
        Assert.True(SpinWait.SpinUntil(() => game.Trouble.Length > 0, Timeout));
        File.CreateSymbolicLink(missing, Program);
        Assert.True(SpinWait.SpinUntil(() => game.IsReady, Timeout));
    }

    [Fact]
    public void A_copied_world_gets_a_server_of_its_own_while_that_of_the_first_runs()
    {
        using var server = Process.Start(Program, ["--server", "--data", _world]);
        Assert.True(SpinWait.SpinUntil(Answers, Timeout));
        var copy = Directory.CreateDirectory(Path.Combine(_world, "copy")).FullName;
        foreach (var file in (string[])["server.json", "server.port"])
            File.Copy(Path.Combine(_world, file), Path.Combine(copy, file));

        using var game = new LocalServer(Program, copy);
        Assert.True(SpinWait.SpinUntil(() => game.IsReady, Timeout));
        Assert.Equal(2, Servers.Length);
    }

    /// <summary>Other worlds' processes may end while they are looked at.</summary>
    bool Serves(Process process)
    {
        try
        {
            return File.ReadAllText($"/proc/{process.Id}/cmdline").Contains(_world);
        }
        catch (IOException)
        {
            return false;
        }
    }

    bool Answers()
    {
        try
        {
            var port = int.Parse(File.ReadAllText(Path.Combine(_world, "server.port")));
            using var line = new TcpClient("127.0.0.1", port);
            return true;
        }
        catch (Exception absence) when (absence is IOException or SocketException or FormatException)
        {
            Thread.Sleep(20);
            return false;
        }
    }
}
