using Server.Tests;

namespace Plexon.Tests;

/// <summary>What a purchase takes: an order from the game server, the platform's billing, and a look at the purse.</summary>
static class Shopping
{
    public const string Product = "munyora_opal_026";
    public const int Amount = 26;

    public static BillingService Billing => ServiceManager.getInstance()!.getService<BillingService>()!;

    public static async Task<string> NewOrder(GameClient server) =>
        (await server.Send("PlexonApi/issueUniqueIDAfterAuthorization", ("PROVIDER_ID", 1))).Text("UNIQUE_ID");

    public static async Task<int> Opals(GameClient server) =>
        (await server.Send("Shop/getFirstCoinBalanceAfterBuying")).Int("USER_FIRST_COIN.TOTAL");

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
