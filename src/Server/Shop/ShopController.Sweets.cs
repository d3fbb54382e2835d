/*
 * Lists the sweets of the master data and sells them for coins. BuySweets checks product and
 * space, takes the price, then hands over the Reward made by One, from which DescribeSweets builds
 * the shop's row too.
 */
namespace Server.Features;

public static partial class ShopController
{
    const int MaxSweets = 9999;

    /// <summary>A product has the number of its sweets: the client chooses its texts by it.</summary>
    public static void GetSweetsShopData(Call call) =>
        call.Reply["SWEETS_ITEM_LIST"] = call.Master.Sweets.Values.Select(DescribeSweets).ToArray();

    public static void BuySweets(Call call, int itemId)
    {
        if (!call.Master.Sweets.TryGetValue(itemId, out var sweet))
            throw NotForSale();
        // No entry counts as 0. A player with 9998 can still buy and one with 9999 can't, which is
        // settled before any coins are spent.
        if (call.Player.Sweets.GetValueOrDefault(sweet.Id) >= MaxSweets)
            throw new CommandFailure(NoSpaceLeft, "これ以上は持てません");
        call.SpendCoins(sweet.Price, TooFewCoins);
        call.Player.Receive(One(sweet), call.Master, call.Now);
        call.Reply["OBJECT_TYPE"] = (int)ObjectType.Sweets;
        call.Reply["OBJECT_ID"] = sweet.Id;
        // The new total, not the number bought; Receive has to run first, as it makes the entry of
        // a first purchase.
        call.Reply["AMOUNT"] = call.Player.Sweets[sweet.Id];
    }

    static Reward One(Sweet sweet) => new() { Type = ObjectType.Sweets, Id = sweet.Id };

    static Reply DescribeSweets(Sweet sweet)
    {
        var product = One(sweet).AsReply();
        product["ITEM_ID"] = sweet.Id;
        product["PRICE"] = sweet.Price;
        product["NAME"] = sweet.Name;
        return product;
    }
}
