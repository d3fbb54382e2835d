using Xunit;

namespace Game.Tests;

public sealed class WishBalloonTests
{
    [Fact]
    public void The_balloon_grows_with_the_wish_and_goes_after_three_seconds()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        var missions = new MissionData
        {
            CharacterMissionList =
            [
                new() { CharacterID = 1001, Detail = "ちがう おねがい" },
                new() { CharacterID = 1027, Detail = "くるりんと<br>いっしょに<br>3かい あそぼう" },
            ],
        };

        CharacterMissionStartDialog.Open(1027, missions);
        game.WaitForText("くるりんと\nいっしょに\n3かい あそぼう");
        TestGame.Pass(2.8f);
        var text = game.Find<Label>("ImagePetWish/TextDetail");
        Assert.True(text.Place.Rect.Height >= text.PreferredHeight);

        TestGame.Pass(0.8f);
        Assert.Null(Scenes.Get<CharacterMissionStartDialog>());
    }
}
