/*
 * Opens the gallery's pages and plays its effects in the running game, going by the names of the
 * tabs and choices found on the screen. New ones are therefore covered without a change here.
 */
using Xunit;

namespace Game.Tests;

public sealed class GalleryTests
{
    [Fact]
    public void Every_page_of_the_gallery_opens_without_a_complaint()
    {
        using var game = TestGame.Start(scene: "Gallery");
        game.WaitFor("Tabs/Controls");
        // The first page is open, so its tab comes last.
        foreach (var page in Scenes.Need("Tabs").Children.Select(static tab => tab.Name).Reverse().ToList())
        {
            game.WaitFor($"Tabs/{page}").Tap();
            game.WaitFor($"Pages/{page}");
            // The page is there before its model, so the model's hip shows that loading is done.
            if (page == "Characters")
                game.WaitFor("Stage/hip");
        }
        Assert.NotEmpty(Common.Inst.Data.FriendDataList);
        game.WaitFor("Screen(Clone)/Back").Tap();
        game.WaitForScene("DeveloperMenu");
    }

    [Fact]
    public void Every_effect_of_the_gallery_plays_and_the_coins_are_counted()
    {
        using var game = TestGame.Start(scene: "Gallery");
        game.WaitFor("Tabs/Effects").Tap();
        game.WaitFor("Choices/Chain");
        foreach (var choice in Scenes.Need("Choices").Children)
            game.WaitFor($"Choices/{choice.Name}").Tap();
        TestGame.Pass(4);
        game.WaitFor("Choices/FlyingCoins").Tap();
        // The coins are done when their counter has reached 10.
        game.WaitForText("10");
    }
}
