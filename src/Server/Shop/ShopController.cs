/*
 * Lists the offers for opals, coins and hearts, and sells the latter two for opals. BuySecond and
 * BuyAP find the offer, let TakeOpals check the space and take the price, and only then credit the
 * player, so a refusal gives nothing. The result codes and NotForSale also serve the sales of
 * furniture and sweets.
 */
namespace Server.Features;

/// <summary>The currency shops.</summary>
public static partial class ShopController
{
    static readonly ResultCode TooFewCoins = new(702);
    static readonly ResultCode TooFewOpals = new(703);
    static readonly ResultCode NoSuchOffer = new(1001);
    static readonly ResultCode NoSpaceLeft = new(1003);

    /// <summary>
    /// Sends no price, unlike the other two lists. The purchased mark hangs on the player, not on
    /// the single offer: while OpalsToCome is above 0, every daily offer carries it.
    /// </summary>
    public static void GetFirstShopData(Call call) => WriteOffers(call, call.Master.Shop.Opals, offer => new()
            {
                ["TYPE"] = offer.Daily ? 2 : 1,
                ["LOGIN_BONUS_PURCHASED"] = (offer.Daily && call.Player.Logins.OpalsToCome > 0).AsFlag(),
                ["PRODUCT_ID_A"] = offer.Code,
            });

    public static void GetSecondShopData(Call call) => WriteOffers(call, call.Master.Shop.Coins, PriceAndCode);

    public static void GetAPShopData(Call call) => WriteOffers(call, call.Master.Shop.Hearts, PriceAndCode);

    public static void BuySecond(Call call, int itemId, string itemCode)
    {
        var offer = FindOffer(call.Master.Shop.Coins, itemId, itemCode);
        TakeOpals(call, offer, spaceLeft: Purse.Max - call.Player.Coins.Total);
        // Amount includes the bonus: 1100 with a bonus of 100 adds 1000 as paid and gives 100. The
        // check in ReadShop keeps the paid part from going below 0.
        call.Player.Coins.AddPaid(offer.Amount - offer.Bonus);
        call.Player.Coins.Give(offer.Bonus);
        call.Reply.AddCoins(call);
    }

    public static void BuyAP(Call call, int itemId, string itemCode)
    {
        var hearts = call.Player.Hearts;
        // Has to come before Count is read, so that the space left is measured on the hearts as of
        // now.
        hearts.Recover(call.Now);
        var offer = FindOffer(call.Master.Shop.Hearts, itemId, itemCode);
        TakeOpals(call, offer, spaceLeft: Hearts.Max - hearts.Count);
        hearts.Add(offer.Amount, call.Now);
        call.Reply["AP"] = hearts.Count;
    }

    /// <summary>
    /// The billing service has reported the paid order by now. The balance that the client posts is ignored.
    /// </summary>
    public static void GetFirstCoinBalanceAfterBuying(Call call, int? coinPaid, int? coinFree) =>
        call.Reply.AddOpals(call);

    internal static CommandFailure NotForSale() => new(NoSuchOffer, "今は販売していません");

    /// <summary>
    /// Id and code must both match the same offer; ReadShop has made sure that neither repeats
    /// within a list.
    /// </summary>
    static Offer FindOffer(Offer[] offers, int id, string code) =>
        offers.FirstOrDefault(offer => offer.Id == id && offer.Code == code) ?? throw NotForSale();

    /// <summary>Takes the price of an offer, unless it gives more than the player can hold.</summary>
    static void TakeOpals(Call call, Offer offer, int spaceLeft)
    {
        // An offer that fills the space exactly still passes: with room for 500, 500 is sold and
        // 501 refused.
        if (offer.Amount > spaceLeft)
            throw new CommandFailure(NoSpaceLeft, "これ以上は持てません");
        call.SpendOpals(offer.Price, TooFewOpals);
    }

    /// <summary>The client reads the offers of the currency shops from numbered keys, not from a list.</summary>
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
            // Numbers start at 1, so the second offer's price becomes ITEM2_PRICE.
            foreach (var (key, value) in item)
                call.Reply[$"ITEM{index + 1}_{key}"] = value;
        }
    }

    static Reply PriceAndCode(Offer offer) => new() { ["PRICE"] = offer.Price, ["ITEM_CODE"] = offer.Code };
}
