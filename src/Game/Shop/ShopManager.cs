namespace Lumo;

/// <summary>Opens the currency shops. Each scene that offers them has one.</summary>
public sealed class ShopManager : Component
{
    static ShopManager? _inst;

    Routine? _visit;

    public static ShopManager? Inst => _inst.OrNone();

    /// <summary>From the request for a shop's products until the shop has closed.</summary>
    public bool IsVisited => _visit is { HasEnded: false };

    static ShopControllerAccessor Shop => NetManager.Inst.Shop;

    /// <summary>The opal shop.</summary>
    public void OpenShopFirstDialog() => Enter<ShopFirstDialog>(ExcuteFirstDialog());

    /// <summary>The coin shop.</summary>
    /// <param name="callback">Runs when the shop is closed.</param>
    public void OpenShopSecondDialog(Action? callback = null) => Enter<ShopSecondDialog>(ExcuteSecondDialog(callback));

    /// <summary>The heart shop.</summary>
    public void OpenShopAPDialog() => Enter<ShopAPDialog>(ExcuteAPDialog());

    public void OpenPurchaseInformationDialog() =>
        new HomeDialog { Mode = AppDefine.DisplayMode.MENU, ModeAfter = AppDefine.DisplayMode.ROOM }.Open(
            PurchaseInformationDialog.PATH
        );

    protected override void OnCreate() => SingleInstance.Register(ref _inst, this);

    protected override void OnStart() => FetchDueBalance();

    /// <summary>The header can still be pressed while a shop opens, which must not open it a second time.</summary>
    void Enter<T>(IEnumerator<Wait> shop)
        where T : ShopDialog
    {
        if (!DialogManager.Inst.IsInFront<T>())
            _visit = Start(shop);
    }

    static IEnumerator<Wait> ExcuteFirstDialog()
    {
        List<ShopFirstData> packs = [];
        using (new Busy())
        {
            var call = ServerCall.Send(Shop.GetShopFirstData(packs));
            yield return call;
            if (call.Failed)
                yield break;
            bool? hasPrices = null;
            DorvBillingApi
                .CreateApi()
                .GetProductPriceMap(packs.ConvertAll(static pack => pack.ItemCode), (isSuccess, prices) =>
                {
                    TakePrices(packs, prices);
                    hasPrices = isSuccess;
                });
            yield return Wait.Until(() => hasPrices is not null);
            if (hasPrices == false)
                yield break;
        }
        yield return Open<ShopFirstDialog>(ShopFirstDialog.PATH, shop => shop.InitItems(packs));
        FetchDueBalance();
    }

    /// <summary>Asks again for opals whose arrival the server couldn't tell right after the payment.</summary>
    static void FetchDueBalance()
    {
        if (Shop.IsFirstCoinBalanceDue)
            ServerCall.Send(Shop.GetFirstCoinBalance(static _ => HomeManager.Inst?.HeaderController.Refresh()));
    }

    static IEnumerator<Wait> ExcuteSecondDialog(Action? callback)
    {
        List<ShopSecondData> packs = [];
        var call = ServerCall.Send(Shop.GetShopSecondData(packs));
        yield return call;
        if (call.Failed)
            yield break;
        yield return Open<ShopSecondDialog>(ShopSecondDialog.PATH, shop => shop.InitItems(packs));
        callback?.Invoke();
    }

    static IEnumerator<Wait> ExcuteAPDialog()
    {
        List<ShopAPData> packs = [];
        var call = ServerCall.Send(Shop.GetShopAPData(packs));
        yield return call;
        if (!call.Failed)
            yield return Open<ShopAPDialog>(ShopAPDialog.PATH, shop => shop.InitItems(packs));
    }

    /// <summary>A pack for which the store names no price can't be bought, and is left out.</summary>
    static void TakePrices(List<ShopFirstData> packs, IReadOnlyDictionary<string, int> prices)
    {
        packs.RemoveAll(pack => !prices.ContainsKey(pack.ItemCode));
        packs.ForEach(pack => pack.Price = prices[pack.ItemCode]);
    }

    static Routine Open<T>(string path, Action<T> fill)
        where T : ShopDialog => new HomeDialog { Mode = AppDefine.DisplayMode.SHOP }.Open(path, fill);
}
