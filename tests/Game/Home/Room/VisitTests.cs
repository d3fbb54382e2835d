using System.Numerics;
using Xunit;
using static Lumo.CharacterController;

namespace Game.Tests;

public sealed class VisitTests : RoomTest
{
    /// <summary>Friends with the cakes, the forest, and the palace for their room.</summary>
    const int Yuina = 1;
    const int Kokona = 5;
    const int Himari = 7;

    /// <summary>Has a room full of the events' prizes.</summary>
    const int Tsumugi = 9;

    static bool IsHeaderShown => HomeManager.Inst!.HeaderController.Object.IsShown;

    [Fact]
    public void A_row_of_the_ranking_leads_to_the_profile_and_after_a_refusal_still_to_the_room_and_back()
    {
        GoHome("regular");
        Game.WaitFor("ButtonPull").Tap();
        TestGame.Pass(1.5f);
        Scenes
            .ListShown()
            .Where(static thing => thing.Get<RankingInfo>() is not null)
            .Select(ShownObject.PointToTouch)
            .OfType<Vector2>()
            .Take(1)
            .ToList()
            .ForEach(ShownObject.Touch);
        var name = Game.Find<Label>("UserName").Text;
        var friend = Data.FriendDataList.Single(friend => friend.Name == name);
        FramesUntil(() => Game.Find<Label>("UserScore").Text.Contains(','));

        Refuse("Friend/getFriendRoomData");
        Game.WaitFor("VisitButton").Tap();
        CloseRefusal();
        LivingRoom.CheckResidents();
        Game.WaitFor("VisitButton").Tap();

        WaitForFriendRoom();
        Assert.Equal(name, Game.Find<Label>("FriendRoomBanner/Text").Text);
        Assert.Equal(
            [friend.MainCharacterID, friend.SubCharacterID],
            LivingRoom.Characters.Residents.Select(static host => host.CharacterID)
        );
        Assert.NotEqual(52005, Shown(FurnitureSlot.Wall));
        Leave();
        Assert.Equal(52005, Shown(FurnitureSlot.Wall));
        LivingRoom.CheckResidents();
        Game.WaitFor("ButtonPull").Tap();
    }

    [Fact]
    public void The_visitors_screen_leads_to_its_room_and_the_visitor_is_still_there_afterwards()
    {
        GoHome("veteran");
        LivingRoom.MoveIn(1027, 1001, visitor: 1027);
        Room.OpenFriendInfoDialog();

        Game.WaitFor("GoToFriendRoom").Tap();

        WaitForFriendRoom();
        Assert.Equal(52006, Shown(FurnitureSlot.Wall));
        Leave();
        LivingRoom.CheckResidents();
    }

    [Fact]
    public void A_stroke_brings_a_gift_and_a_candy_is_eaten_once_a_day()
    {
        GoHome("regular");
        Visit(Kokona);
        var (presents, candies) = (Game.Stored.Presents.Waiting.Count, Game.Stored.Sweets[1]);

        Assert.Equal(State.PRESENT, Stroke());
        Game.WaitForText("あそびに きてくれて ありがとう");
        TapCenter();
        WaitForFriendRoom();
        Feed();
        Leave();
        Visit(Kokona);

        Assert.Equal(State.STROKE, Stroke());
        Game.WaitFor("ButtonSweets").Tap();
        TestGame.Pass(1);
        Assert.False(Game.Find<SphereCollider>("candy").Enabled || Game.Find<SphereCollider>("cake").Enabled);
        Assert.Equal((presents + 1, candies - 1), (Game.Stored.Presents.Waiting.Count, Game.Stored.Sweets[1]));
        Assert.Equal(TestGame.Tables.Sweets[1].Intimacy, Game.Stored.Friends[Kokona].Intimacy);
    }

    /// <summary>The player lacks six pieces of the friend's room. The question names also the first that is too dear.</summary>
    [Theory]
    [InlineData(6, 6)]
    [InlineData(3, 4)]
    public void A_copy_buys_as_far_as_the_coins_reach_and_is_seen_at_home(int bought, int named)
    {
        var price = PriceIn(60007);
        Begin();
        Game.Prepare(
            new()
            {
                Level = 3,
                Coins = bought * price,
                Things = [global::Server.Features.Reward.Furniture(52007)],
            }
        );
        Game.GoHome();
        var owned = Game.Stored.Furniture.Count;
        Visit(Kokona);
        var wall = Shown(FurnitureSlot.Wall);

        AskToCopy();
        Assert.Equal($"{named * price}", Game.Find<Label>("TextPrice").Text);
        Assert.Equal(bought < 6, TestGame.Find("TextImage1") is not null);
        Answer("購入しますか？", "ButtonYes");
        Answer("家具を購入して\nルームをコピーしました", "ButtonCenter");

        WaitForFriendRoom();
        Leave();
        Assert.Equal((wall, owned + bought), (Shown(FurnitureSlot.Wall), Game.Stored.Furniture.Count));
        Assert.Equal(Game.Stored.Coins.Total, Data.UserSecondCoin.Total);
    }

    [Theory]
    [InlineData("veteran", "ルームをコピーしました")]
    [InlineData("regular", "コピーできなかった家具があります")]
    public void A_copy_with_nothing_to_buy_says_whether_it_is_whole(string player, string message)
    {
        GoHome(player);
        Visit(Tsumugi);

        AskToCopy();

        Answer(message, "ButtonCenter");
        WaitForFriendRoom();
    }

    [Fact]
    public void After_a_refused_copy_the_next_one_asks_again_before_it_buys()
    {
        GoHome("saver");
        Visit(Himari);
        Refuse("Shop/copyFurniture");
        AskToCopy();
        Answer("購入しますか？", "ButtonYes");
        CloseRefusal();
        Answer("コピーできなかった家具があります", "ButtonCenter");
        WaitForFriendRoom();

        AskToCopy();
        Answer($"{7 * PriceIn(60011)}", "ButtonNo");

        WaitForFriendRoom();
        Assert.Equal(250_000, Game.Stored.Coins.Total);
    }

    [Fact]
    public void Too_few_coins_for_a_copy_and_too_few_opals_for_a_gift_lead_to_their_shops_under_the_header()
    {
        GoHome("regular");
        Visit(Himari);
        Data.UserSecondCoin.Total = PriceIn(60011) - 1;
        Data.UserFirstCoin.Total = TestGame.Tables.Room.MysteryGiftPrice - 1;
        HomeManager.Inst!.HeaderController.Refresh();

        AskToCopy();
        using (new HeldReplies())
        {
            Answer("コインが不足しています", "ButtonYes");
            TestGame.WaitForDialogs(0);
        }
        Game.WaitForText($"× {TestGame.Tables.Shop.Coins[0].Amount:N0}");
        TestGame.Pass(1);
        Assert.True(IsHeaderShown);
        TapCenter();
        WaitForFriendRoom();

        Game.WaitFor("ButtonRight").Tap();
        Game.WaitFor("SendButton").Tap();
        Answer("オパールが不足しています", "ButtonYes");
        Answer($"￥{TestGame.Tables.Shop.Opals[0].Price:N0}", "ButtonCenter");
        TestGame.WaitForDialogs(1);
        TapCenter();
        WaitForFriendRoom();
    }

    [Fact]
    public void Three_gifts_a_day_can_be_sent_and_one_that_is_refused_can_be_tried_again()
    {
        var price = TestGame.Tables.Room.MysteryGiftPrice;
        Begin();
        Game.Prepare(new() { Opals = 4 * price });
        Game.GoHome();
        Visit(Yuina);
        Game.WaitFor("ButtonRight").Tap();
        Game.WaitFor("ListContentButton").Tap();
        FramesUntil(() => Game.Find<Image>("Banner").Sprite is not null);
        TapCenter();
        TestGame.WaitForDialogs(1);
        Refuse("Shop/buyAndSendMysteryGift");

        for (var left = 3; left > 0; left--)
        {
            Game.WaitFor("SendButton").Tap();
            Assert.Equal($"{left}", Game.Find<Label>("SendTimesText").Text);
            if (left == 3)
            {
                Answer("送りますか？", "ButtonYes");
                CloseRefusal();
            }
            Answer("送りますか？", "ButtonYes");
            Answer("ゆいなさんに\n友だちギフトを送りました！", "ButtonCenter");
            WaitForFriendRoom();
            Game.WaitFor("ButtonRight").Tap();
        }

        FramesUntil(() => Game.Find<Label>("SendTimesText").Text == "0");
        Assert.False(Game.Find<Button>("SendButton").Interactable);
        Assert.Equal((price, price), (Game.Stored.Opals.Total, Data.UserFirstCoin.Total));
    }

    [Theory]
    [InlineData(1, "12345678", "12345678さんは\n受け取りボックスがいっぱいだよ")]
    [InlineData(2, "123456789", "12345678...さんは\nカミサマをコンプリート済みだよ")]
    public void A_gift_that_stays_unsent_is_explained(int outcome, string name, string message)
    {
        GoHome("regular");
        SendMysteryGiftDialog.TellOutcome(outcome, name);
        Answer(message, "ButtonCenter");
        WaitForRoom();
    }

    [Theory]
    [InlineData("beginner", 1)]
    [InlineData("regular", 2)]
    public void No_order_of_touches_in_a_friends_room_loses_the_way_home_or_a_coin(string player, int seed)
    {
        GoHome(player);
        var finger = new RestlessFinger(Game, seed);
        finger.Returned += LivingRoom.CheckResidents;
        foreach (var friend in (int[])[Yuina, Kokona, Himari])
        {
            Visit(friend);
            finger.Run(rounds: 1);
        }
    }

    static int PriceIn(int set) => TestGame.Tables.FurnitureSets[set].Price!.Value;

    static State Stroke()
    {
        LivingRoom.Pose(LivingRoom.Second, State.SIT, x: -1.6f);
        LivingRoom.Pose(LivingRoom.First, State.STAND, x: 0.6f);
        LivingRoom.Rub(LivingRoom.First, reach: 40, framesPerWay: 4);
        return LivingRoom.First.CurrentState;
    }

    void Feed()
    {
        var host = LivingRoom.First;
        Game.WaitFor("ButtonSweets").Tap();
        TestGame.Pass(1);
        var candy = PointOf(Game.Find<SphereCollider>("candy").Object);
        Input.Press(candy);
        LivingRoom.Slide(candy, new Vector2(360, 500), frames: 20);
        LivingRoom.Within(20, () => host.isAbleToEatSweets);
        Input.Release(LivingRoom.PointOf(host));
        TestGame.Pass(3);
    }

    void GoHome(string player)
    {
        Begin(player);
        Game.GoHome();
    }

    void Visit(int friend)
    {
        Room.VisitFriend(friend);
        WaitForFriendRoom();
    }

    void AskToCopy()
    {
        Game.WaitFor("ButtonLeft").Tap();
        Answer("コピーしますか？", "ButtonYes");
    }

    void Leave()
    {
        TapCenter();
        FramesUntil(static () => Room.CurrentRoomMode == RoomController.RoomMode.SELF_ROOM && IsHeaderShown);
        WaitForRoom();
    }

    void WaitForFriendRoom()
    {
        FramesUntil(static () =>
        {
            var isThere = Room.CurrentRoomMode == RoomController.RoomMode.FRIEND_ROOM;
            Assert.False(isThere && TestGame.Find("ButtonFurniture") is not null, "A button of the own room flashes.");
            return !IsHeaderShown && !Scenes.Need("BusyScreen").IsShown;
        });
        TestGame.WaitForDialogs(0);
        Assert.Equal(AppDefine.DisplayMode.FRIEND_ROOM, Mode);
        Assert.Equal(2, HomeManager.Inst!.FooterController.ButtonCenter.GetCurrentStackSize());
    }
}
