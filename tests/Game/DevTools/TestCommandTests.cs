using Xunit;

namespace Game.Tests;

public sealed class TestCommandTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "regular", scene: "TestCommands", developer: true);

    public void Dispose() => _game.Dispose();

    /// <summary>What each command does is the server's to test.</summary>
    [Fact]
    public void Every_button_says_what_its_command_has_done()
    {
        _game.WaitFor("chargeCoin");
        var buttons = Scenes.Need("Buttons").Children.Where(static button => button.Name != "ButtonDelete").ToList();
        Assert.Equal(16, buttons.Count);
        var outcomes = new HashSet<string> { "" };
        foreach (var button in buttons)
        {
            _game.WaitFor(button.Name).Tap();
            FramesUntil(() => outcomes.Add(_game.TextOf("Outcome")), () => $"{button.Name} says nothing new.");
        }
        Assert.DoesNotContain(outcomes, static text => text.Contains("エラー"));
        Assert.Equal(0, _game.Stored.Bingo.Cleared);
        Assert.Equal(_game.Stored.Coins.Total, Common.Inst.Data.UserSecondCoin.Total);
    }

    [Fact]
    public void Whoever_deletes_the_account_goes_on_with_a_new_one()
    {
        _game.WaitFor("ButtonDelete");
        var old = _game.Stored.UserId;
        _game.WaitFor("ButtonDelete").Tap();
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitForText("アカウントが なくなりました");
        _game.WaitFor("setUserLV100").Tap();
        _game.WaitForText("レベルが 100です");
        Assert.NotEqual(old, _game.Stored.UserId);
    }
}
