using Xunit;

namespace App.Tests;

public sealed class SecondWindowTests
{
    [Fact]
    public void A_player_has_one_window_at_a_time_and_a_killed_one_does_not_count()
    {
        using var desktop = new Desktop();
        desktop.StartGame();
        desktop.WaitFor("scene Title");

        var (code, log) = desktop.RunSecondGame();
        Assert.Equal(1, code);
        Assert.Contains("in another window", log);
        Assert.Equal(0, desktop.RunSecondGame("--player", "two", "--after", "0").Code);

        desktop.KillGame();
        desktop.StartGame();
        desktop.WaitFor("scene AppLaunch");
    }
}
