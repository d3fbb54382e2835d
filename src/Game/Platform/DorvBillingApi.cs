using System.Globalization;
using Plexon;

namespace Lumo;

/// <summary>Buys opals for money through the platform, which tells the game server of the payment itself.</summary>
public sealed class DorvBillingApi
{
    const string BillingCpId = "LUMO_GG";
    const string Comment = "comment";

    readonly DorvLogAnalysisApi _logAnalysisApi = DorvLogAnalysisApi.CreateApi();
    readonly BillingService _billingService = PlatformApis.FindService<BillingService>();

    /// <summary>The platform's local services sell for play money.</summary>
    public static bool IsFree => NativeLibraries.Folder is null;

    /// <summary>Set by the shop during a purchase. The hub then skips its pause and resume handling.</summary>
    public bool IsBuying { get; set; }

    /// <summary>Where the platform reports a payment. It holds a key of the session, so it is never written to a log.</summary>
    static string ServiceUrl =>
        $"{App.Environment.ServerURLWithNoCheck}?c=PlexonApi&f=onCompletedPaying&b="
        + EncryptUtil.GetBackendCode(Common.Inst.Data.CryptKeys);

    public static DorvBillingApi CreateApi() => PlatformApis.Get<DorvBillingApi>();

    /// <summary>Asks for what the store takes for these products.</summary>
    /// <param name="callback">Told whether it succeeded, and the prices by product.</param>
    public void GetProductPriceMap(
        IReadOnlyList<string> productIDList,
        Action<bool, IReadOnlyDictionary<string, int>> callback
    )
    {
        var prices = new Dictionary<string, int>();
        using var ids = new StringList();
        foreach (var id in productIDList)
            ids.Add(id);
        _billingService.getProductInfo(ids, (isSuccess, result, error) =>
        {
            if (isSuccess)
                ReadPrices(result, prices);
            else
            {
                Log.Info("商品情報取得に失敗しました");
                _logAnalysisApi.SendFailure("Billing-GetProductPriceMap", error);
            }
            callback(isSuccess, prices);
        });
    }

    /// <summary>Buys one thing. The answer comes through the callback, maybe after this has ended.</summary>
    public IEnumerator<Wait> BuyFirst(int price, string itemID, string productID, Action<bool> callback)
    {
        string? orderID = null;
        yield return ServerCall.SendQuietly(
            NetManager.Inst.PlexonApi.IssueUniqueIDAfterAuthorization(id => orderID = id)
        );
        if (string.IsNullOrEmpty(orderID))
            callback(false);
        else
            InAppPurchase(new BillingParam(itemID, productID, orderID, price), callback);
    }

    void InAppPurchase(BillingParam order, Action<bool> callback) =>
        _billingService.doPurchase(
            order.ProductID,
            BillingCpId,
            ServiceUrl,
            (isSuccess, _, _, error) =>
            {
                if (isSuccess)
                {
                    Log.Info("無事に決済されました");
                    Common.Inst.Attribution.OnPurchase(order.Price);
                }
                else
                {
                    Log.Info("決済に失敗しました");
                    _logAnalysisApi.SendFailure("Billing-InAppPurchase", error);
                }
                callback(isSuccess);
            },
            order.ToJson(),
            order.OrderID,
            Comment
        );

    static void ReadPrices(BillingProductInfoList? products, Dictionary<string, int> prices)
    {
        if (products is null)
            return;
        foreach (var product in products.getProductList())
        {
            var text = product.getPrice();
            if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var price))
                prices[product.getProductId() ?? ""] = price;
            else
                Log.Warning($"the store's price of {product.getProductId()} is no whole number: {text}");
        }
    }
}
