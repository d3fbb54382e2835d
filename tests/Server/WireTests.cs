using Xunit;

namespace Server.Tests;

public class WireTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_new_player_enters_and_is_known_the_next_time(bool enciphered)
    {
        await using var world = await TestWorld.Start();
        using var first = await world.Enter("hana", enciphered);
        var account = await first.Send("Title/checkAccount");
        using var second = await world.Enter("hana", enciphered);
        var again = await second.Send("Title/checkAccount");
        Assert.Equal(1, again.Int("IS_USER"));
        Assert.Equal(account.Int("USER_ID"), again.Int("USER_ID"));
        Assert.Equal(world.Now, again.ServerTime);
    }
}
