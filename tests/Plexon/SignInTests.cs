using Xunit;

namespace Plexon.Tests;

public class SignInTests
{
    [Fact]
    public async Task A_guest_signs_in_and_the_game_server_takes_the_token()
    {
        await using var world = await TestWorld.Start();
        world.StartSdk();
        var auth = world.SignIn();
        Assert.Equal(AuthProvider.AuthProviderGuest, auth.getProviderId());
        using var server = await world.EnterServer(auth);
        Assert.Equal(0, (await server.Try("Home/index", ("DORV_TOKEN", auth.getAccessToken()!))).Code);
    }
}
