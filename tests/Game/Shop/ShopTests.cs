using Xunit;

namespace Game.Tests;

public sealed class ShopTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "regular");

    public ShopTests() => _game.GoHome();

    static DataAdapter Data => Common.Inst.Data;
    static Server.Features.Shop Offers => TestGame.Tables.Shop;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("ButtonBuyCoin", "コイン交換")]
    [InlineData("ButtonBuyAP", "ハート交換")]
    public void Opals_are_exchanged_once_however_often_yes_is_pressed(string shop, string title)
    {
        var sellsCoins = shop == "ButtonBuyCoin";
        var offer = sellsCoins ? Offers.Coins[1] : Offers.Hearts[1];
        var opals = 85 - offer.Price;
        var (coins, hearts) = sellsCoins ? (24_000 + offer.Amount, 3) : (24_000, 3 + offer.Amount);
        _game.WaitFor(shop).Tap();
        _game.WaitFor("Row2/ButtonBuy").Tap();
        _game.WaitForText(title);
        using (new HeldReplies())
            ShownObject.Touch(_game.WaitFor("ButtonYes").Tap());
        CloseMessageAndShop("交換しました");

        Assert.Equal((opals, coins, hearts), (Data.UserFirstCoin.Total, Data.UserSecondCoin.Total, Data.User.AP));
        Assert.Equal(
            (opals, coins, hearts),
            (_game.Stored.Opals.Total, _game.Stored.Coins.Total, _game.Stored.Hearts.Count)
        );
    }

    [Fact]
    public void A_second_press_while_the_shop_opens_opens_no_second_shop()
    {
        var button = _game.WaitFor("ButtonBuyAP").Tap();
        FramesUntil(static () => Scenes.Get<ShopAPDialog>() is not null);
        ShownObject.Touch(button);
        TestGame.Pass(2);
        Assert.Equal(1, DialogManager.Inst.CurrentDialogNum);
    }

    [Fact]
    public void Who_has_too_few_opals_buys_more_and_finds_the_question_still_open()
    {
        var (opals, coins) = (Offers.Opals[1], Offers.Coins[3]);
        _game.Prepare(new() { Opals = coins.Price - 1, Coins = 0 });
        _game.Restart();
        _game.GoHome();
        _game.WaitFor("ButtonBuyCoin").Tap();
        _game.WaitFor("Row4/ButtonBuy").Tap();
        _game.WaitFor("DialogRoot2/ButtonYes").Tap();
        _game.WaitForText("オパールが不足しています");
        _game.WaitFor("DialogRoot3/ButtonYes").Tap();
        _game.WaitForText($"（ {opals.Amount - opals.Bonus} ボーナス{opals.Bonus} ）");
        Pay("Row2", "ButtonYes");
        CloseMessageAndShop("購入しました");
        _game.WaitFor("DialogRoot2/ButtonYes").Tap();
        CloseMessageAndShop("交換しました");

        Assert.Equal((opals.Amount - 1, coins.Amount), (Data.UserFirstCoin.Total, Data.UserSecondCoin.Total));
        Assert.Equal(AppDefine.DisplayMode.ROOM, HomeManager.Inst!.GetDisplayMode());
    }

    [Fact]
    public void The_daily_pack_can_be_bought_again_after_a_cancelled_payment_but_not_after_a_paid_one()
    {
        var (amount, bonus) = (Offers.Opals[5].Amount, Offers.Opals[5].Bonus);
        _game.WaitFor("ButtonBuyOpal").Tap();
        _game.WaitForText($"（ 購入時{amount - bonus}個 ボーナス 翌日以降5個ずつ計{bonus}個 ）");
        Pay("Row6", "ButtonNo");
        _game.WaitForText("購入に失敗しました");
        _game.WaitFor("ButtonOk").Tap();
        Pay("Row6", "ButtonYes");
        _game.WaitForText("購入しました");
        _game.WaitFor("ButtonOk").Tap();
        _game.WaitFor("Row6/ButtonBuy").Tap();
        _game.WaitForText("全部受け取るまで");
        _game.WaitFor("ButtonCenter").Tap();

        Assert.Equal(85 + amount - bonus, Data.UserFirstCoin.Total);
    }

    [Fact]
    public void A_payment_that_the_server_first_refused_shows_after_the_next_try()
    {
        _game.WaitFor("ButtonBuyOpal").Tap();
        _game.RefuseOnce("PlexonApi/onCompletedPaying", 302, "こわれています");
        Pay("Row1", "ButtonYes");
        _game.WaitForText("購入に失敗しました");
        _game.WaitFor("ButtonOk").Tap();
        Pay("Row2", "ButtonNo");
        CloseMessageAndShop("購入に失敗しました");

        FramesUntil(() => _game.Find<Label>("TextOpal").Text == $"{85 + Offers.Opals[0].Amount}");
    }

    [Fact]
    public void Opals_whose_arrival_could_not_be_told_show_when_the_shop_closes()
    {
        _game.WaitFor("ButtonBuyOpal").Tap();
        _game.RefuseOnce("Shop/getFirstCoinBalanceAfterBuying", 302, "こわれています");
        Pay("Row1", "ButtonYes");
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
        CloseMessageAndShop("購入しました");

        FramesUntil(() => _game.Find<Label>("TextOpal").Text == $"{85 + Offers.Opals[0].Amount}");
    }

    [Fact]
    public void The_purchase_information_tells_bought_from_given()
    {
        Data.UserSecondCoin.Paid = 1_234_567;
        ShopManager.Inst!.OpenPurchaseInformationDialog();
        _game.WaitFor("PanelSecond");

        Assert.Equal("1,234,567", _game.Find<Label>("PanelSecond/TextPaidValue").Text);
        Assert.Equal("85", _game.Find<Label>("PanelFirst/TextFreeValue").Text);
    }

    [Fact]
    public void A_guest_without_hearts_is_offered_an_account_instead_of_begging()
    {
        Data.User.AP = 0;
        HomeManager.Inst!.HeaderController.Refresh();
        var question = new HomeDialog();
        question.Open(APNotEnoughDialog.PATH);
        _game.WaitFor("ButtonVisit").Tap();
        _game.WaitFor("DialogRoot2/ButtonNo").Tap();
        _game.WaitFor("ButtonExchange").Tap();
        Assert.Equal(DialogManager.InputType.AP_NOT_ENOUGH_EXCHANGE, question.Answer);

        _game.WaitFor("ButtonBuyAP").Tap();
        _game.WaitFor("Beg/ButtonBeg").Tap();
        FramesUntil(static () => Scenes.Get<MigrationConfirmDialog>() is not null);
    }

    void Pay(string row, string answerToStore)
    {
        _game.WaitFor($"{row}/ButtonBuy").Tap();
        _game.WaitForText("を購入しますか？");
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitForText("おかいもの");
        _game.WaitFor(answerToStore).Tap();
    }

    void CloseMessageAndShop(string message)
    {
        _game.WaitForText(message);
        _game.WaitFor("ButtonOk").Tap();
        _game.WaitFor("ButtonCenter").Tap();
    }
}
