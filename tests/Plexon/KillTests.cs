using System.Diagnostics;
using Xunit;

namespace Plexon.Tests;

/// <summary>Game and game server as processes of their own, which end without a warning.</summary>
public class KillTests
{
    const string WorldVariable = "MUNYORA_TEST_WORLD";
    const string OrderVariable = "MUNYORA_TEST_ORDER";
    const string Paid = "The order is paid.";

    [Fact]
    public async Task A_paid_order_counts_once_when_both_processes_are_killed()
    {
        await using var world = MakeWorld();
        using var first = StartServer(world);
        world.StartGame();
        world.StartSdk();
        using var client = await world.EnterServer(world.SignIn());
        var opals = await Shopping.Opals(client);
        var order = await Shopping.NewOrder(client);
        Kill(first);

        using var buyer = Start(
            Path.Combine(AppContext.BaseDirectory, "Plexon.Tests"),
            ["-explicit", "only", "-method", $"*{nameof(Pay_and_wait)}"],
            new() { [WorldVariable] = world.Folder, [OrderVariable] = order }
        );
        WaitForLine(buyer, Paid);
        Assert.Contains(order, File.ReadAllText(Path.Combine(world.PlayerFolder, "platform.json")));
        Kill(buyer);

        using var second = StartServer(world);
        for (var start = 0; start < 2; start++)
        {
            world.StartGame();
            world.StartSdk();
            Assert.Equal(opals + Shopping.Amount, await Shopping.Opals(client));
        }
        Kill(second);
    }

    /// <summary>The game that gets killed: it pays, and nobody answers.</summary>
    [Fact(Explicit = true)]
    public void Pay_and_wait()
    {
        var world = MakeWorld(Environment.GetEnvironmentVariable(WorldVariable)!);
        world.StartGame();
        Shopping.Buy(Environment.GetEnvironmentVariable(OrderVariable)!, (_, _) => Assert.Fail("The game is dead."));
        world.Update();
        Console.WriteLine(Paid);
        Console.ReadLine();
    }

    /// <summary>A server in a process of its own keeps the machine's time, and the platform's tokens have to suit it.</summary>
    static TestWorld MakeWorld(string? folder = null)
    {
        var world = TestWorld.Make(folder);
        world.Now = DateTime.Now;
        return world;
    }

    static Process StartServer(TestWorld world)
    {
        var server = Start(
            "dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Server.dll"), "--data", world.Folder],
            []
        );
        WaitForLine(server, "listens on port");
        return server;
    }

    static void WaitForLine(Process process, string text)
    {
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line.Contains(text))
                return;
        }
        Assert.Fail($"The process has ended without saying \"{text}\".");
    }

    static Process Start(string program, string[] arguments, Dictionary<string, string> variables)
    {
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        foreach (var (name, value) in variables)
            start.Environment[name] = value;
        return Process.Start(start)!;
    }

    static void Kill(Process process)
    {
        process.Kill();
        process.WaitForExit();
    }
}
