using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class SweetsTests : RoomTest
{
    static readonly Vector2 EmptyWall = new(600, 1000);

    static Server.Features.Sweet Candy => TestGame.Tables.Sweets[AppDefine.SWEETS_CANDY_ID];
    static CharacterController First => RoomCharacterManager.Inst!.RoomCharacter1!;

    int Candies => Game.Stored.Sweets[AppDefine.SWEETS_CANDY_ID];

    [Fact]
    public void Candy_is_eaten_and_counted_once()
    {
        OpenTray();
        var candies = Candies;
        Game.WaitForText($"x{candies}");

        Give("candy");

        Game.WaitForText($"x{candies - 1}");
        WaitForRoom();
        Assert.Equal(candies - 1, Candies);
        Assert.Equal(Candy.Intimacy, Game.Stored.Characters.Sum(static owned => owned.Intimacy));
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

        FramesUntil(() => Game.Find<SphereCollider>("cake").Enabled);
        Assert.Contains($"x{Game.Stored.Sweets[AppDefine.SWEETS_CAKE_ID]}", ShownTexts);
    }

    [Fact]
    public void A_touch_on_a_sweet_calls_the_characters_until_it_ends()
    {
        OpenTray();
        var candy = PointOf(Game.Find<SphereCollider>("candy").Object);
        Input.Press(candy);
        FramesUntil(static () => First.isAbleToEatSweets);
        Input.Release(candy);

        FramesUntil(static () => First.CurrentState != CharacterController.State.CANDY);
        WaitForRoom();
    }

    [Theory]
    [InlineData("missed")]
    [InlineData("covered")]
    [InlineData("refused")]
    public void A_drag_that_gives_nothing_costs_nothing_and_lets_everybody_go_on(string how)
    {
        OpenTray();
        var candies = Candies;
        if (how == "refused")
            RunOutOfCandy();
        Offer("candy");

        if (how == "covered")
        {
            Room.CloseAllObjects();
            Room.OpenAllObjects();
        }
        Refuse("Shop/getSweetsShopData");
        var floorInFront = PointOf(First.Object) - new Vector2(0, 150);
        Input.Release(how == "missed" ? floorInFront : PointOf(First.Object));
        if (how == "refused")
            CloseRefusal();

        WaitForRoom();
        FramesUntil(static () => First.CurrentState != CharacterController.State.CANDY);
        Assert.Equal(candies, Candies);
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
        var candies = Candies;
        RunOutOfCandy();
        Give("candy");

        Game.WaitFor("PresentButton").Tap();
        Game.WaitFor("ButtonYes").Tap();
        Game.WaitFor("ButtonOk").Tap();

        WaitForRoom();
        Assert.Equal(Candy.Intimacy, Game.Stored.Characters.Sum(static owned => owned.Intimacy));
        Assert.Equal(candies, Candies);
    }

    [Fact]
    public void Time_stands_still_all_the_way_through_the_coin_and_opal_shops_and_a_refused_purchase()
    {
        OpenTray();
        RunOutOfCandy();
        (Data.UserSecondCoin.Total, Data.UserFirstCoin.Total) = (0, 0);
        HomeManager.Inst!.HeaderController.Refresh();
        Give("candy");

        Game.WaitFor("PresentButton").Tap();
        Answer("アメと交換しますか？", "ButtonYes");
        Answer("コインが不足しています", "ButtonYes");
        Answer($"× {TestGame.Tables.Shop.Coins[0].Amount:N0}", "Row1/ButtonBuy");
        Answer("コインと交換しますか？", "ButtonYes");
        Answer("オパールが不足しています", "ButtonYes");
        Answer($"￥{TestGame.Tables.Shop.Opals[0].Price:N0}", "Row1/ButtonBuy");
        Answer("オパールを購入しますか？", "ButtonYes");
        Answer("おかいもの", "ButtonYes");
        Answer("購入しました", "ButtonOk");
        Game.WaitFor("ButtonCenter").Tap();
        Answer("コインと交換しますか？", "ButtonYes");
        Answer("交換しました", "ButtonOk");
        Game.WaitFor("ButtonCenter").Tap();
        Refuse("Shop/buySweets");
        Answer("アメと交換しますか？", "ButtonYes");
        CloseRefusal();
        Answer("アメと交換しますか？", "ButtonYes");
        Game.WaitForText("交換しました");
        Assert.Equal(0, Time.Scale);
        Answer("交換しました", "ButtonOk");

        WaitForRoom();
        Assert.Equal(Candy.Intimacy, Game.Stored.Characters.Sum(static owned => owned.Intimacy));
        Assert.Equal(Game.Stored.Coins.Total, Data.UserSecondCoin.Total);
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
