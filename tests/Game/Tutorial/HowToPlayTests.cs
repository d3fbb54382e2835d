using Xunit;

namespace Game.Tests;

public sealed class HowToPlayTests
{
    [Fact]
    public void Arrows_counter_and_play_button_follow_the_page()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        List<int> played = [];
        new HomeDialog().Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            dialog.AddContent(new SceneObject("First"), () => played.Add(1));
            dialog.AddContent(new SceneObject("Second"));
            dialog.AddContent(new SceneObject("Third"), () => played.Add(3));
        });
        game.WaitForText("1/3");
        Assert.Equal(["ButtonNext", "ButtonPlay"], ShownButtons());
        game.WaitFor("ButtonPlay").Tap();

        game.WaitFor("ButtonNext").Tap();
        game.WaitForText("2/3");
        Assert.Equal(["ButtonPrevious", "ButtonNext"], ShownButtons());

        game.WaitFor("ButtonNext").Tap();
        game.WaitFor("ButtonPlay").Tap();
        Assert.Equal(["ButtonPrevious", "ButtonPlay"], ShownButtons());
        Assert.Equal([1, 3], played);
    }

    static IEnumerable<string> ShownButtons() =>
        ((string[])["ButtonPrevious", "ButtonNext", "ButtonPlay"]).Where(static name =>
            TestGame.Find($"DialogRoot1/{name}") is not null
        );
}
