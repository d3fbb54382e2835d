using System.ComponentModel.DataAnnotations;
using System.Security.Cryptography;

namespace Server.Features;

/// <summary>What the platform and its billing service have to do with the game.</summary>
public sealed class PlexonApiController(Signer signer)
{
    const int MaxOrders = 32;

    /// <summary>
    /// Nothing is left to do: the <see cref="AccessCheck"/> checks the sign-in here as with every command.
    /// </summary>
    [Access(Access.Title)]
    public static void Authorization(Call call, Provider providerId) { }

    public static void IssueUniqueIDAfterAuthorization(Call call, Provider providerId)
    {
        var order = new Order { Id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)), When = call.Now };
        call.Player.Orders.Add(order);
        if (call.Player.Orders.Count > MaxOrders)
            call.Player.Orders.RemoveAt(0);
        call.Reply["UNIQUE_ID"] = order.Id;
    }

    /// <summary>
    /// The billing side reports that an order was paid. Only its signature proves that; what the product gives is read
    /// from the shop's table. The report comes again if its answer was lost.
    /// </summary>
    [Access(Access.Open)]
    public void OnCompletedPaying(Call call, string orderId, string productId, string signature)
    {
        if (!signer.Proves(signature, "paid", call.Mid, orderId, productId))
            throw CommandFailure.InvalidAccess();
        var order = call.Player.Orders.Find(order => order.Id == orderId) ?? throw CommandFailure.InvalidAccess();
        if (order.Paid != "")
            return;
        var offer = call.Master.Shop.Opals.FirstOrDefault(offer => offer.Code == productId)
            ?? throw ShopController.NotForSale();
        order.Paid = productId;
        call.Player.ReceivePurchase(offer, call.Today);
    }

    /// <summary>The local platform has no timeline, so this and the next are accepted and dropped.</summary>
    public static void SendTimelineShowOff(Call call, long score) { }

    public static void SendTimelineLevelUp(Call call, [Posted("LV"), Range(1, 100)] int level) { }
}
