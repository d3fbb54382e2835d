/*
 * Plays the multiple draw and the point exchange through their dialogs and compares the screen,
 * the client's data and what the server has stored. The constructor turns the player into a
 * developer and goes to the room, where Open reaches both dialogs by way of ButtonGachaDebug.
 * Prices and points come from the server's tables, so the tests follow when those change.
 */
using Xunit;

namespace Game.Tests;

/// <summary>The top page, the multiple draw and the point exchange, which only a developer's button opens.</summary>
public sealed class DeveloperPageTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "saver");

    public DeveloperPageTests()
    {
        _game.WaitFor("Button_ui_title_start");
        // This has to be set before the room opens, as the room then offers the developer's
        // button.
        SharedSettings.Current = SharedSettings.Current with { Developer = true };
        _game.GoHome();
    }

    static DataAdapter Data => Common.Inst.Data;
    static Server.Features.Gacha Gacha => TestGame.Tables.Gacha;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_multiple_draw_costs_what_its_question_says_and_leaves_the_room_as_it_was()
    {
        var (box, draws) = (Gacha.Pickups[0], Gacha.MultiAmount);
        Open("ButtonGachaMulti");
        // The price covers the whole draw and has its thousands grouped: 10 draws at 300 would
        // read as 3,000.
        Assert.Equal($"{draws * box.Cost:N0}", _game.TextOf("DialogRoot2/Price/Amount"));
        _game.DrawAndSkip();
        _game.WaitFor("ButtonCenter").Tap();
        _game.WaitForText($"{draws}回まわす");
        _game.DrawAndSkip();
        _game.WaitFor("ButtonCenter").Tap();
        // Two rounds take 2 * draws copies. If the box held just that many, say 20 with 10 draws a
        // round, it is now empty: the dialog congratulates instead of offering another round, and
        // a different button leads on.
        var isEmpty = box.Copies.Values.Sum() == 2 * draws;
        _game.WaitForText(isEmpty ? "フルコンプリートおめでとう！" : $"{draws}回まわす");
        _game.WaitFor(isEmpty ? "ButtonCenter" : "ButtonNo").Tap();
        _game.WaitFor("TabNormal").Tap();
        _game.WaitForText("とまきち");
        // The normal tab shows the second box with its price for a single draw.
        Assert.Equal($"{Gacha.Boxes[1].Cost:N0}", _game.TextOf("ButtonBuy/Amount"));
        _game.WaitFor("Banners/Banner(Clone)");
        _game.WaitFor("ButtonRightArrow").Tap();
        TestGame.Pass(2);
        // Touched by its place on the screen rather than by a name; the touch has to open the
        // detail dialog.
        ShownObject.Touch(new(360, 412));
        FramesUntil(static () => Scenes.Get<IGNDetailDialog>() is not null);
        _game.CloseDialog<IGNDetailDialog>();
        _game.CloseDialog<GachaTopDialog>();
        TestGame.Pass(1);

        // The player starts with 250,000 coins. Only the two rounds were paid for; looking at the
        // other box cost nothing.
        Assert.Equal($"{250_000 - 2 * draws * box.Cost:N0}", _game.TextOf("Header/TextCoin"));
        // The order is compared too, so the client has to list the characters just as the server
        // stored them.
        Assert.Equal(_game.Stored.Characters.Select(c => c.Id), Data.CharacterDataList.Select(c => c.ID));
        Assert.Equal((-1, 10f), (RoomController.Inst!.RoomCamera.Order, RoomController.Inst.RoomCamera.Height));
        LivingRoom.CheckResidents();
    }

    [Fact]
    public void Points_buy_a_character_an_item_and_furniture_until_they_run_out()
    {
        Open("ButtonGachaMulti");
        // The first round ends with the button for another one, the second with the button that
        // leaves.
        for (var draws = 0; draws < 2; draws++)
        {
            _game.DrawAndSkip();
            _game.WaitFor(draws == 0 ? "ButtonCenter" : "ButtonLeft").Tap();
        }
        _game.CloseDialog<GachaTopDialog>();
        Open("ButtonGachaExchange");
        // Every draw earns the points of its box, and two rounds were drawn.
        var points = 2 * Gacha.MultiAmount * Gacha.Pickups[0].Points;
        _game.WaitForText($"{points}pt");

        Exchange("Offer107", "ポイントでむにょらを交換しました");
        _game.WaitFor("TabItem").Tap();
        Exchange("Offer201", "ポイントでアイテムを交換しました");
        _game.WaitFor("Offer203").Tap();
        points -= PointsFor(107) + PointsFor(201);
        // This offer is only selected, never bought. Its button may show only if what is left
        // after the first two purchases covers the price, so those have to be subtracted before
        // the comparison.
        Assert.Equal(points >= PointsFor(203), TestGame.Find("ButtonExchange") is not null);
        _game.WaitFor("TabFurniture").Tap();
        _game.WaitFor("ButtonRightArrow").Tap();
        Exchange("Offer309", "ポイントで家具を交換しました");

        Assert.Equal("SOLD OUT", _game.TextOf("Offer309/TextCost"));
        // Points don't matter here: an offer that is sold out has no button to buy it.
        Assert.Null(TestGame.Find("ButtonExchange"));
        points -= PointsFor(309);
        // The client counts its points itself or is told them; either way they must equal the
        // stored ones.
        Assert.Equal((points, points), (Data.GachaPoint, _game.Stored.GachaPoints));
        Assert.NotNull(Data.GetCharacterData(1006));
        Assert.Equal(1, Data.GetUserItemData(AppDefine.TICKET_ID_SKILL)?.Amount);
        Assert.NotNull(Data.GetUserFurnitureData(53007));
        _game.WaitFor("ButtonCancel").Tap();
        FramesUntil(static () => HomeManager.Inst!.GetDisplayMode() == AppDefine.DisplayMode.ROOM);
    }

    static int PointsFor(int offer) => TestGame.Tables.ExchangeOffers[offer].Points;

    void Open(string choice)
    {
        _game.WaitFor("ButtonGachaDebug").Tap();
        _game.WaitFor(choice).Tap();
    }

    /// <summary>
    /// Goes through one purchase from the offer to its closing notice. The notice differs by kind
    /// of goods, and it is awaited before ButtonCenter is tapped so that the tap closes the notice.
    /// </summary>
    void Exchange(string offer, string notice)
    {
        _game.WaitFor(offer).Tap();
        _game.WaitFor("ButtonExchange").Tap();
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitForText(notice);
        _game.WaitFor("ButtonCenter").Tap();
    }
}
