using Server.Features;

namespace Plexon.Tests;

/// <summary>What the tests buy, and the platform's side of it.</summary>
static class Shopping
{
    public const string Product = "munyora_opal_026";

    static readonly Offer Offer = TestWorld.Tables.Shop.Opals.Single(static offer => offer.Code == Product);

    public static int Amount => Offer.Amount;

    public static int Price => Offer.Price;

    public static BillingService Billing => ServiceManager.getInstance()!.getService<BillingService>()!;

    public static void Buy(string order, Action<bool, Error?> answer) =>
        Billing.doPurchase(
            Product,
            "LUMO_GG",
            "http://127.0.0.1:1/app/ni.php?c=PlexonApi&f=onCompletedPaying&b=secret",
            (isSuccess, _, _, error) => answer(isSuccess, error),
            "{}",
            order,
            "comment"
        );
}
