using System.Diagnostics;
using Xunit;

namespace Plexon.Tests;

/// <summary>Game and game server as processes of their own, which end without a warning.</summary>
public class KillTests
{
    const string WorldVariable = "MUNYORA_TEST_WORLD";
    const string OrderVariable = "MUNYORA_TEST_ORDER";

    [Fact]
    public async Task A_paid_order_counts_once_when_both_processes_are_killed()
    {
        await using var world = TestWorld.Make();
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
        var state = Path.Combine(world.PlayerFolder, "platform.json");
        for (var end = DateTime.UtcNow.AddSeconds(30); !File.ReadAllText(state).Contains(order); Thread.Sleep(20))
            Assert.True(DateTime.UtcNow < end, "The order was not paid.");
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
    public async Task Pay_and_wait()
    {
        var world = TestWorld.Make(Environment.GetEnvironmentVariable(WorldVariable)!);
        world.StartGame(patience: TimeSpan.FromMinutes(1));
        Shopping.Buy(Environment.GetEnvironmentVariable(OrderVariable)!, (_, _) => Assert.Fail("The game is dead."));
        for (var end = DateTime.UtcNow.AddMinutes(1); DateTime.UtcNow < end; await Task.Delay(10))
            world.Update();
    }

    static Process StartServer(TestWorld world) =>
        Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Server.dll"), "--data", world.Folder], []);

    static Process Start(string program, string[] arguments, Dictionary<string, string> variables)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true };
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
