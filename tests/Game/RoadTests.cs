using Xunit;

namespace Game.Tests;

/// <summary>The ways from the launch logo to the room and back.</summary>
public sealed class RoadTests
{
    [Fact]
    public void A_guest_reaches_home_from_a_fresh_start()
    {
        using var game = TestGame.Start(fresh: true);
        game.WaitFor("DorvButtonRoot/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot1/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot2/ButtonYes").Tap();
        game.WaitFor("Button_ui_title_start").Tap();
        game.WaitForScene("HomeMain");
        Assert.Empty(game.Errors);
    }
}
