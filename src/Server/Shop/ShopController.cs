namespace Server.Features;

/// <summary>The currency shops.</summary>
public static class ShopController
{
    const int TooFewOpals = 703;
    const int NoSuchOffer = 1001;
    const int NoRoom = 1002;

    public static void GetFirstShopData(Call call) => WriteOffers(call, call.Master.Shop.Opals, offer => new()
            {
                ["TYPE"] = offer.Daily ? 2 : 1,
                ["LOGIN_BONUS_PURCHASED"] = (offer.Daily && call.Player.Logins.OpalsToCome > 0).AsFlag(),
                ["PRODUCT_ID_A"] = offer.Code,
            });

    public static void GetSecondShopData(Call call) => WriteOffers(call, call.Master.Shop.Coins, PriceAndCode);

    public static void GetAPShopData(Call call) => WriteOffers(call, call.Master.Shop.Hearts, PriceAndCode);

    public static void BuySecond(Call call)
    {
        var offer = Pay(call, call.Master.Shop.Coins, Purse.Most - call.Player.Coins.Total);
        call.Player.Coins.Pay(offer.Amount - offer.Bonus);
        call.Player.Coins.Give(offer.Bonus);
        call.Reply["USER_SECOND_COIN"] = call.Player.Coins.AsReply();
    }

    public static void BuyAP(Call call)
    {
        var hearts = call.Player.Hearts;
        hearts.Recover(call.Now);
        var offer = Pay(call, call.Master.Shop.Hearts, Hearts.Most - hearts.Count);
        hearts.Add(offer.Amount, call.Now);
        call.Reply["AP"] = hearts.Count;
    }

    /// <summary>The billing has reported a paid order by now; what the client believes to own plays no part.</summary>
    public static void GetFirstCoinBalanceAfterBuying(Call call)
    {
        foreach (var believed in new[] { "COIN_PAID", "COIN_FREE" }.Where(call.Post.Has))
            call.Post.Int(believed, 0, Purse.Most);
        call.Reply["USER_FIRST_COIN"] = call.Player.Opals.AsReply();
    }

    /// <summary>Takes the opals for the offer that the client names, unless it gives more than the player has room for.</summary>
    static Offer Pay(Call call, Offer[] offers, int room)
    {
        var (id, code) = (call.Post.Int("ITEM_ID", 1, int.MaxValue), call.Post.Text("ITEM_CODE"));
        var offer = offers.FirstOrDefault(offer => offer.Id == id && offer.Code == code)
            ?? throw new CommandFailure(NoSuchOffer, "この商品は販売していません");
        if (offer.Amount > room)
            throw new CommandFailure(NoRoom, "これ以上は持てません");
        if (!call.Player.Opals.TrySpend(offer.Price))
            throw new CommandFailure(TooFewOpals, "オパールが不足しています");
        call.Reply["USER_FIRST_COIN"] = call.Player.Opals.AsReply();
        return offer;
    }

    /// <summary>These three lists are sent as numbered keys.</summary>
    static void WriteOffers(Call call, Offer[] offers, Func<Offer, Reply> describe)
    {
        call.Reply["ITEM_NUM"] = offers.Length;
        foreach (var (index, offer) in offers.Index())
        {
            var item = describe(offer);
            item["ID"] = offer.Id;
            item["AMOUNT"] = offer.Amount;
            item["FREE_AMOUNT"] = offer.Bonus;
            item["IS_SPECIAL"] = offer.Special.AsFlag();
            foreach (var (key, value) in item)
                call.Reply[$"ITEM{index + 1}_{key}"] = value;
        }
    }

    static Reply PriceAndCode(Offer offer) => new() { ["PRICE"] = offer.Price, ["ITEM_CODE"] = offer.Code };
}
