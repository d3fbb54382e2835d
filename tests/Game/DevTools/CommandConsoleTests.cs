/*
 * Drives the developer's command console against the test server. Fill types a controller, an
 * operation and one posted pair, Send taps the button and waits for the reply, and the tests then
 * read the screen and the console's ResultList. Replies pile up in that list until ButtonClear
 * empties it.
 */
using Xunit;

namespace Game.Tests;

public sealed class CommandConsoleTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(scene: "CommandConsole", developer: true);

    static DevGameAPI Console => Scenes.Get<DevGameAPI>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Any_command_is_sent_and_all_replies_stay_until_they_are_cleared()
    {
        Fill("Room", "getMysteryGiftDialogData", ("FRIEND_ID", "2"));
        Send(replies: 1);
        _game.WaitForText("MYSTERY_GIFT_TIMES_CAN_SEND : 3");
        Fill("Home", "index", ("", ""));
        Send(replies: 2);
        _game.WaitForText("■ Home/index");
        // The first reply is still at the front after the second command, with the values it was
        // sent with.
        Assert.Equal([new("FRIEND_ID", "2")], Console.ResultList[0].PostArray);

        _game.WaitFor("ButtonClear").Tap();

        Assert.Empty(Console.ResultList);
        Assert.DoesNotContain(ShownTexts, static text => text.Contains('■'));
    }

    [Theory]
    [InlineData("Hoem", "index", "", "サーバーにないコマンドです")]
    [InlineData("Home", "../index?a=b&c\\\"", "", "このアクセスは受け付けられません")]
    [InlineData("Room", "getMysteryGiftDialogData", "x", "受け取れないデータが届きました")]
    [InlineData("Home", "index", "MID", "ログインの期限が切れました")]
    public void A_command_that_the_server_refuses_is_told_and_recorded(
        string controller,
        string operation,
        string key,
        string message
    )
    {
        Fill(controller, operation, (key, "somebody"));
        // A refused command is recorded like any other, so one reply is awaited here too.
        Send(replies: 1);
        _game.WaitForText(message);
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
    }

    [Fact]
    public void Two_values_of_one_key_are_not_sent()
    {
        Fill("Home", "index", ("A", "1"));
        _game.WaitFor("ButtonAdd").Tap();
        // Fill has used the first row; the second is the one that ButtonAdd has just made.
        Scenes.Need("Values").Children[1].Need<TextField>("Key").Type("A");
        _game.WaitFor("ButtonSend").Tap();
        _game.WaitForText("おなじ キーが あります");
        // The message alone could come beside a request, so this makes sure that none is under
        // way.
        Assert.False(NetManager.Inst.IsLoading);
    }

    void Fill(string controller, string operation, (string Key, string Value) posted)
    {
        _game.Find<TextField>("Controller").Type(controller);
        _game.Find<TextField>("Operation").Type(operation);
        _game.Find<TextField>("Values/Key").Type(posted.Key);
        _game.Find<TextField>("Values/Value").Type(posted.Value);
    }

    void Send(int replies)
    {
        _game.WaitFor("ButtonSend").Tap();
        // The count is the total since the list was last empty, not the number of new replies: a
        // second command needs 2.
        FramesUntil(() => Console.ResultList.Count == replies);
    }
}
