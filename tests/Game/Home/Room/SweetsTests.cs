using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class SweetsTests : RoomTest
{
    static readonly Vector2 EmptyWall = new(600, 1000);

    static CharacterController First => RoomCharacterManager.Inst!.RoomCharacter1!;

    [Fact]
    public void Candy_is_eaten_and_counted_once()
    {
        OpenTray();
        Game.WaitForText("x10");

        Offer("candy");
        // Beside the character, where the candy touches it but the finger doesn't.
        Input.Release(PointOf(First.Object) + new Vector2(110, 0));

        Game.WaitForText("x9");
        WaitForRoom();
        Assert.Equal(9, Game.Stored.Sweets[AppDefine.SWEETS_CANDY_ID]);
        Assert.Equal(250, Game.Stored.Characters.Sum(static owned => owned.Intimacy));
    }

    [Fact]
    public void A_cake_rests_also_while_the_tray_is_away_and_then_can_be_given_again()
    {
        OpenTray();
        Give("cake");
        Game.WaitForText("05:59:5");
        Assert.False(Game.Find<SphereCollider>("cake").Enabled);

        Room.CloseAllObjects();
        FreshStart.SetDate(Time.Date.AddHours(5));
        Room.OpenAllObjects();
        Game.WaitFor("ButtonSweets").Tap();
        Game.WaitForText("00:59:");
        FreshStart.SetDate(Time.Date.AddHours(1));

        Game.WaitForText("x2");
        Assert.True(Game.Find<SphereCollider>("cake").Enabled);
    }

    [Theory]
    [InlineData("missed")]
    [InlineData("covered")]
    [InlineData("refused")]
    public void A_drag_that_gives_nothing_costs_nothing_and_lets_everybody_go_on(string how)
    {
        OpenTray();
        if (how == "refused")
            RunOutOfCandy();
        Offer("candy");

        if (how == "covered")
        {
            Room.CloseAllObjects();
            Room.OpenAllObjects();
        }
        Refuse("Shop/getSweetsShopData");
        Input.Release(how == "missed" ? EmptyWall : PointOf(First.Object));
        if (how == "refused")
            CloseRefusal();

        WaitForRoom();
        FramesUntil(static () => First.CurrentState != CharacterController.State.CANDY);
        Assert.Equal(10, Game.Stored.Sweets[AppDefine.SWEETS_CANDY_ID]);
    }

    [Theory]
    [InlineData("ButtonCenter")]
    [InlineData("CancelButton")]
    [InlineData("a change of scene")]
    public void Time_stands_still_while_sweets_are_offered_for_coins_and_goes_on_afterwards(string wayOut)
    {
        OpenTray();
        RunOutOfCandy();
        Give("candy");
        Game.WaitForText("アメをあげますか?");
        Assert.Equal(0, Time.Scale);

        if (wayOut.Contains(' '))
        {
            Game.ReloadHome();
            Game.WaitForRoom();
        }
        else
            Game.WaitFor(wayOut).Tap();

        WaitForRoom();
        Assert.True(Room.SweetsReleased);
    }

    [Fact]
    public void Bought_candy_goes_to_the_character_who_waited()
    {
        OpenTray();
        RunOutOfCandy();
        Give("candy");

        Game.WaitFor("PresentButton").Tap();
        Game.WaitFor("ButtonYes").Tap();
        Game.WaitFor("ButtonOk").Tap();

        WaitForRoom();
        Assert.Equal(250, Game.Stored.Characters.Sum(static owned => owned.Intimacy));
        Assert.Equal(10, Game.Stored.Sweets[AppDefine.SWEETS_CANDY_ID]);
    }

    /// <summary>Only the client thinks so, which is enough for it to offer more.</summary>
    static void RunOutOfCandy()
    {
        Data.SweetsDataList[0].Amount = 0;
        Room.RefreshAllSweets();
    }

    void OpenTray()
    {
        Begin();
        Game.GoHome();
        Game.WaitFor("ButtonSweets").Tap();
        TestGame.Pass(0.6f);
    }

    /// <summary>Holds sweets up until the room's first character waits for them.</summary>
    void Offer(string sweets)
    {
        Input.Press(PointOf(Game.Find<SphereCollider>(sweets).Object));
        Frames(2);
        Input.Move(EmptyWall);
        FramesUntil(static () => First.isAbleToEatSweets);
    }

    void Give(string sweets)
    {
        Offer(sweets);
        Input.Release(PointOf(First.Object));
        Frames(2);
    }
}
