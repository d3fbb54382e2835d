using Xunit;

namespace Game.Tests;

public sealed class GuidedStepsTests
{
    const int RoomLessonLevel = 3;

    [Fact]
    public void A_new_player_is_led_from_the_first_stroke_into_the_free_game()
    {
        using var game = TestGame.Start();
        game.Prepare(new() { Name = "あたらし", TutorialStep = 60 });
        game.WaitFor("Button_ui_title_start").Tap();
        game.WaitForScene("HomeMain");
        var player = new GuidedPlayer(game);
        player.FollowTo(130);
        player.FollowUntil(static () => Common.Inst.IsFirstBackToHomeAfterTutorial);
        game.WaitForRoom();
        Assert.Equal(3, game.Stored.Characters.Count);
    }
}
