/*
 * Keeps the player's orders and credits a bought offer: paid opals at once, and the bonus either
 * at once or, for a daily offer, through the login fields.
 */
namespace Server.Features;

public sealed partial class PlayerRecord
{
    public List<Order> Orders { get; set; } = [];

    /// <summary>Hands over opals that were paid for with money.</summary>
    public void ReceivePurchase(Offer offer, DateOnly today)
    {
        // Amount includes the bonus: 100 with a bonus of 20 adds 80 paid opals.
        Opals.AddPaid(offer.Amount - offer.Bonus);
        if (!offer.Daily)
        {
            Opals.Give(offer.Bonus);
            return;
        }
        Logins.OpalsToCome += offer.Bonus;
        Logins.OpalDays = 0;
        Logins.LastOpals = today;
    }
}
