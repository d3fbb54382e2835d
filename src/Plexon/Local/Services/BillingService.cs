using static Plexon.BillingError;

namespace Plexon.Local;

/// <summary>
/// Sells what the shop offers for money. Nobody pays real money here: the player's yes is the payment. A paid order is
/// kept until the game server has answered for it, so neither side can lose it by ending.
/// </summary>
sealed class BillingService(LocalPlatform platform) : Service(ServiceType.ServiceBilling)
{
    const int Credited = 0;

    // The server's final refusals: unknown order and unknown product. After any other failure the order is reported
    // again.
    static readonly int[] Refusals = [208, 1001];

    readonly EditedFile<PriceList> _prices = new(Path.Combine(platform.Settings.ContentFolder, "master", "shop.json"));
    string? _gameZone;
    bool _isBuying;

    List<PaidOrder> Orders => platform.Store.State.Orders;

    public string? GetGameZoneId() => _gameZone;

    public bool SetGameZoneId(string? zoneId)
    {
        _gameZone = zoneId;
        return true;
    }

    public Task<(string?, string?)> Initialize() => Task.FromResult<(string?, string?)>((null, null));

    public Task<BillingProductInfoList> GetProductInfo(StringList? productIdList)
    {
        var found = new BillingProductInfoList();
        foreach (var offer in _prices.Content.Opals)
            if (productIdList?.Contains(offer.Code) == true)
                found.ProductList.Add(offer.AsProduct());
        return Task.FromResult(found);
    }

    public async Task<(string?, string?)> DoPurchase(
        string? productId,
        string? cpId,
        string? serviceUrl,
        string? returnParam = null,
        string? shopOrderId = null,
        string? comment = null
    )
    {
        if (_isBuying)
            throw new PlatformException(BillingAlreadyInProgressError, "Another purchase is under way.");
        _isBuying = true;
        try
        {
            var offer = FindOffer(productId);
            var order = MakeOrder(offer, shopOrderId, serviceUrl);
            // The game server remembers only its last orders, and each new one pushes an old one out.
            await ReportOldOrders();
            if (
                !await platform.Ask(
                    "おかいもの",
                    $"{offer.Name}を{offer.Price}円で購入しますか？\n（実際のお金はかかりません）"
                )
            )
                throw new PlatformException(BillingAppStoreCancelError, "The player did not buy.");
            // It counts as paid only once it is on the disk.
            platform.Store.Change(state => state.Orders.Add(order));
            await Report(order);
            return (order.OrderId, returnParam);
        }
        finally
        {
            _isBuying = false;
        }
    }

    Offer FindOffer(string? productId) =>
        _prices.Content.Opals.Find(offer => offer.Code == productId)
        ?? throw new PlatformException(BillingInvalidParameterError, "The shop has no such product.");

    PaidOrder MakeOrder(Offer offer, string? id, string? report)
    {
        if (!platform.Auth.IsAuthorized())
            throw new PlatformException(BillingAuthorizedError, "Nobody is signed in.");
        if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(report))
            throw new PlatformException(
                BillingInvalidParameterError,
                "A purchase needs an order of the game server and an address to report it to."
            );
        return new(platform.Auth.UserKey!, id, offer.Code) { Report = PaidOrder.ReportAddress(report) };
    }

    /// <summary>Reports what was paid when this machine, or the game server, went down before the answer.</summary>
    public async Task ReportOldOrders()
    {
        foreach (var order in Orders.ToList())
        {
            try
            {
                await Report(order);
            }
            catch (Exception error)
            {
                PlexonLog.Write($"An earlier purchase was not credited: {error.Message}");
            }
        }
    }

    async Task Report(PaidOrder order)
    {
        int code;
        try
        {
            code = await platform.Server.Report(order, platform.End);
        }
        catch (OperationCanceledException)
        {
            throw new PlatformException(
                BillingVerificationNetworkError,
                "The game server does not answer. The order is reported again at the next start."
            );
        }
        if (code != Credited && !Refusals.Contains(code))
            throw new PlatformException(
                BillingVerificationServerError,
                $"The game server answers with {code}. The order is reported again at the next start."
            );
        platform.Store.Change(state => state.Orders.Remove(order));
        if (code != Credited)
            throw new PlatformException(BillingVerificationRefusalError, $"The game server refused the order: {code}.");
    }
}
