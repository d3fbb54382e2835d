using Xunit;

namespace Game.Tests;

public sealed class FurnitureShopTests : RoomTest
{
    const int Cakes = 60006;
    const int Woods = 60007;

    static readonly int[] Forest = [51001, 52007, 53007, 54007, 55007, 56007, 57007, 58007];

    static IEnumerable<string> Listed =>
        Scenes.ListShown().Select(static thing => thing.Name).Where(static name => name.StartsWith("Offer"));

    [Fact]
    public void A_piece_is_bought_from_the_last_tab_and_then_listed_last_as_sold_out()
    {
        OpenShop("saver");
        Game.WaitFor("ButtonPositionDecrement").Tap();
        Game.WaitFor("ButtonOrnament").Tap();
        Game.WaitFor("Offer58007").Tap();
        Game.WaitForText("すずらんの ランプ");

        Buy();
        CloseBingo();
        Game.WaitFor("ButtonOk").Tap();

        TestGame.WaitForDialogs(2);
        Assert.Equal(["Offer58006", "Offer58008", "Offer58009", "Offer58010", "Offer58011", "Offer58007"], Listed);
        Game.WaitFor("ButtonFurnitureIncrement").Tap();
        Game.WaitFor("Offer58007").Tap();
        Game.WaitFor("Offer58007/SoldOut");
        Assert.False(Game.Find<Button>("ButtonBuy").Interactable);
        var coins = 250_000 - PriceIn(Woods);
        Assert.Equal((coins, coins), (Game.Stored.Coins.Total, Data.UserSecondCoin.Total));
        Game.WaitFor("ButtonCancel").Tap();
        TestGame.WaitForDialogs(1);
        TapCenter();
        WaitForRoom();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_set_costs_what_is_lacking_and_goes_into_the_room_if_the_player_wants(bool isPlaced)
    {
        OpenSets("saver");
        Game.WaitFor("Offer60007").Tap();
        Game.WaitForText("<color=#00000050>おおきな きの かべ</color>");
        var price = 6 * PriceIn(Woods);
        Assert.Equal($"{price}", Game.Find<Label>("Offer60007/TextPrice").Text);

        Buy();
        CloseBingo();
        Game.WaitFor("ButtonOk").Tap();
        Answer("今すぐルームに設定しますか？", isPlaced ? "ButtonYes" : "ButtonNo");
        if (isPlaced)
            Answer("設定しました", "ButtonOk");

        TestGame.WaitForDialogs(3);
        Game.WaitFor("Offer60007/SoldOut");
        LeaveShops();
        Assert.Equal(250_000 - price, Game.Stored.Coins.Total);
        Assert.Equal(isPlaced, Game.Stored.Rooms[0].SequenceEqual(Forest));
        Assert.Equal(isPlaced ? 54007 : 54005, Shown(FurnitureSlot.FurnitureLeft));
    }

    [Fact]
    public void A_refused_purchase_and_a_refused_placing_are_tried_again_and_paid_once()
    {
        OpenSets("saver");
        Refuse("Shop/buyFurnitureSet");
        Game.WaitFor("DialogRoot3/ButtonBuy").Tap();
        Answer("購入しますか？", "ButtonYes");
        CloseRefusal();
        Answer("購入しますか？", "ButtonYes");
        Game.WaitForText("購入しました");
        CloseBingo();
        Answer("購入しました", "ButtonOk");

        Refuse("Shop/setFurnitureSet");
        Answer("今すぐルームに設定しますか？", "ButtonYes");
        CloseRefusal();
        Answer("購入しますか？", "ButtonYes");
        Answer("今すぐルームに設定しますか？", "ButtonYes");
        Answer("設定しました", "ButtonOk");

        TestGame.WaitForDialogs(3);
        LeaveShops();
        Assert.Equal((250_000 - 5 * PriceIn(Cakes), 52006), (Game.Stored.Coins.Total, Shown(FurnitureSlot.Wall)));
    }

    [Fact]
    public void Too_few_coins_for_a_set_lead_to_the_coin_shop_and_back_to_the_question()
    {
        var coins = TestGame.Tables.Shop.Coins[0];
        OpenSets("beginner", 6 * PriceIn(Cakes) - 1);
        Game.WaitFor("DialogRoot3/ButtonBuy").Tap();
        Answer("購入しますか？", "ButtonYes");
        Answer("コインが不足しています", "ButtonYes");
        Answer($"× {coins.Amount:N0}", "Row1/ButtonBuy");
        Answer("コインと交換しますか？", "ButtonYes");
        Answer("交換しました", "ButtonOk");
        TestGame.WaitForDialogs(5);
        TapCenter();
        TestGame.WaitForDialogs(4);

        Answer("購入しますか？", "ButtonYes");

        Game.WaitForText("購入しました");
        Assert.Equal(coins.Amount - 1, Game.Stored.Coins.Total);
    }

    [Theory]
    [InlineData(1, "コインが不足しています")]
    [InlineData(0, "購入しました")]
    public void A_piece_needs_its_price_and_no_more(int lacking, string answer)
    {
        OpenShop("beginner");
        Data.UserSecondCoin.Total = PriceIn(Cakes) - lacking;
        HomeManager.Inst!.HeaderController.Refresh();

        Game.WaitFor("ButtonBuy").Tap();
        Answer("購入しますか？", "ButtonYes");

        Game.WaitForText(answer);
        Assert.Equal(lacking == 0, Game.Stored.Furniture.Contains(52006));
    }

    [Fact]
    public void Analytics_hear_of_the_bought_piece_and_not_of_earlier_ones_that_are_still_new()
    {
        OpenShop("saver");

        Buy();

        var records = PlatformTest.ReadAnalytics().Where(static record => record.Contains("\"BUY_ITEM\""));
        Assert.Contains("Cake Wall", Assert.Single(records));
    }

    [Fact]
    public void A_new_day_leaves_a_bought_set_without_a_further_question()
    {
        OpenSets("saver");
        Game.WaitFor("DialogRoot3/ButtonBuy").Tap();
        Answer("購入しますか？", "ButtonYes");
        Game.WaitForText("購入しました");

        Game.ReloadHome();

        Game.WaitForRoom();
        WaitForRoom();
    }

    [Theory]
    [InlineData("saver", 1)]
    [InlineData("beginner", 2)]
    public void No_order_of_touches_in_the_shops_loses_the_way_home_or_a_coin(string player, int seed)
    {
        OpenSets(player);
        Game.WaitFor("DialogRoot3/ButtonBuy").Tap();

        new RestlessFinger(Game, seed).Run(rounds: 1);

        Assert.Equal(Game.Stored.Rooms[Game.Stored.Room - 1][1], Shown(FurnitureSlot.Wall));
    }

    static int PriceIn(int set) => TestGame.Tables.FurnitureSets[set].Price!.Value;

    void OpenShop(string player, int? coins = null)
    {
        Begin(player);
        if (coins is not null)
            Game.Prepare(new() { Level = 3, Coins = coins });
        Game.GoHome();
        Game.WaitFor("ButtonFurniture").Tap();
        Game.WaitForText("ルーム選択中");
        Game.WaitFor("ButtonRight").Tap();
        Game.WaitFor("Offer52006");
    }

    void OpenSets(string player, int? coins = null)
    {
        OpenShop(player, coins);
        Game.WaitFor("ButtonRight").Tap();
        Game.WaitFor("Offer60006");
    }

    /// <summary>Buys what the shop in front has selected, as the player's first furniture.</summary>
    void Buy()
    {
        Game.WaitFor($"DialogRoot{DialogManager.Inst.CurrentDialogNum}/ButtonBuy").Tap();
        Answer("購入しますか？", "ButtonYes");
        Game.WaitForText("購入しました");
    }

    void LeaveShops()
    {
        for (var left = 2; left >= 0; left--)
        {
            TapCenter();
            TestGame.WaitForDialogs(left);
        }
        WaitForRoom();
    }
}
