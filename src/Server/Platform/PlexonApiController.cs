using System.Security.Cryptography;

namespace Server.Features;

/// <summary>What the platform and its billing service have to do with the game.</summary>
public sealed class PlexonApiController(Signer signer)
{
    const int NoSuchOffer = 1001;
    const int MostOrders = 32;

    /// <summary>The gate has checked the sign-in, and every command after this one brings it again.</summary>
    [Through(Gate.Title)]
    public static void Authorization(Call call) => call.Post.CheckProvider();

    public static void IssueUniqueIDAfterAuthorization(Call call)
    {
        call.Post.CheckProvider();
        var order = new Order { Id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)), When = call.Now };
        call.Player.Orders.Add(order);
        if (call.Player.Orders.Count > MostOrders)
            call.Player.Orders.RemoveAt(0);
        call.Reply["UNIQUE_ID"] = order.Id;
    }

    /// <summary>
    /// The billing side reports that an order was paid. Only its signature proves that; what the product gives stands in the
    /// shop's table. It may report again when it missed the answer.
    /// </summary>
    [Through(Gate.Open)]
    public void OnCompletedPaying(Call call)
    {
        var (mid, id, product) = (call.Post.Text("MID"), call.Post.Text("ORDER_ID"), call.Post.Text("PRODUCT_ID"));
        if (!signer.Proves(call.Post.Text("SIGNATURE"), "paid", mid, id, product))
            throw CommandFailure.InvalidAccess();
        var order = call.Player.Orders.Find(order => order.Id == id) ?? throw CommandFailure.InvalidAccess();
        if (order.Paid != "")
            return;
        var offer = call.Master.Shop.Opals.FirstOrDefault(offer => offer.Code == product)
            ?? throw new CommandFailure(NoSuchOffer, "この商品は販売していません");
        order.Paid = product;
        call.Player.Deliver(offer, call.Now);
    }

    public static void SendTimelineShowOff(Call call) => call.Post.Long("SCORE", 0, long.MaxValue);

    public static void SendTimelineLevelUp(Call call) => call.Post.Int("LV", 1, call.Master.Levels.Player.Length);
}
