using System.Diagnostics;
using Server.Tests;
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
        using var server = await ServerProcess.Start(world.Folder);
        world.StartGame();
        world.StartSdk();
        using var client = await world.EnterServer(world.SignIn());
        var opals = await client.Opals();
        var order = await client.NewOrder();
        server.Kill();

        using var buyer = StartBuyer(world, order);
        while (buyer.StandardOutput.ReadLine() is var line && line?.Contains(Paid) != true)
            Assert.NotNull(line);
        Assert.Contains(order, File.ReadAllText(Path.Combine(world.PlayerFolder, "platform.json")));
        buyer.Kill();
        buyer.WaitForExit();

        await server.Restart();
        for (var start = 0; start < 2; start++)
        {
            world.StartGame();
            world.StartSdk();
            Assert.Equal(opals + Shopping.Amount, await client.Opals());
        }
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

    static Process StartBuyer(TestWorld world, string order)
    {
        var start = new ProcessStartInfo(
            Path.Combine(AppContext.BaseDirectory, "Plexon.Tests"),
            ["-explicit", "only", "-method", $"*{nameof(Pay_and_wait)}"]
        )
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            Environment = { [WorldVariable] = world.Folder, [OrderVariable] = order },
        };
        return Process.Start(start)!;
    }
}
