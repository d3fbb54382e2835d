using Xunit;

namespace Game.Tests;

public sealed class PurchaseTests : PlatformTest
{
    [Theory]
    [InlineData("ButtonYes", true)]
    [InlineData("ButtonNo", false)]
    public void A_purchase_is_the_players_yes(string answer, bool isBought)
    {
        SignIn();
        EnterServer();
        IReadOnlyDictionary<string, int>? prices = null;
        DorvBillingApi.CreateApi().GetProductPriceMap(["munyora_opal_006", "nothing"], (_, found) => prices = found);
        FramesUntil(() => prices is not null);
        var (product, price) = Assert.Single(prices!);

        LoadingIconManager.Inst.Show();
        bool? success = null;
        Common.Inst.Start(DorvBillingApi.CreateApi().BuyFirst(price, "1", product, result => success = result));
        FramesUntil(() => TestGame.Shown == "おかいもの");
        Assert.Null(TestGame.Find("load_text_center"));
        Game.WaitFor(answer).Tap();
        FramesUntil(() => success is not null);
        Assert.Equal(isBought, success);
        Assert.NotNull(TestGame.Find("load_text_center"));
        Assert.Equal(isBought, ReadLog("attribution.log").Contains($"event purchase revenue={price} currency=JPY"));
    }

    [Fact]
    public void The_order_travels_as_compact_json() =>
        Assert.Equal(
            """{"itemID":"7","productID":"opal","orderID":"x1","price":120}""",
            new BillingParam("7", "opal", "x1", 120).ToJson()
        );
}
