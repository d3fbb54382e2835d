using Server.Tests;
using Xunit;

namespace Plexon.Tests;

public sealed class HoursAheadTests
{
    [Theory]
    [InlineData("""{ "developer": true, "hoursAhead": 1000 }""", 1000)]
    [InlineData("""{ "hoursAhead": 1000 }""", 0)]
    public async Task Platform_and_server_move_forward_together(string settings, int hours)
    {
        await using var world = TestWorld.Make();
        File.WriteAllText(Path.Combine(world.Folder, "server.json"), settings);
        await world.StartServer();
        world.StartGame();
        world.StartSdk();
        var auth = world.SignIn();

        using var client = new GameClient(world.Folder, auth.getUserKey()!, () => world.Now);
        var reply = await client.Send("Title/checkAccount", ("DORV_TOKEN", auth.getAccessToken()!));

        var signedIn = DateTime.UnixEpoch.AddSeconds(auth.getAccessTokenCreatedTime());
        Assert.Equal(world.Now.AddHours(hours), signedIn, TimeSpan.FromMinutes(1));
        Assert.Equal(signedIn, reply.ServerTime, TimeSpan.FromMinutes(1));
    }
}
