namespace Lumo;

/// <summary>Opens the currency shops. Each scene that offers them has one.</summary>
public sealed class ShopManager : Component
{
    static ShopManager? _inst;

    public static ShopManager? Inst => _inst.OrNone();

    public void OpenShopFirstDialog() => NotBuilt.Warn();

    /// <param name="callback">Runs when the shop has been closed.</param>
    public void OpenShopSecondDialog(Action? callback = null) => NotBuilt.Warn();

    public void OpenShopAPDialog() => NotBuilt.Warn();

    public void OpenPurchaseInformationDialog() => NotBuilt.Warn();

    protected override void OnCreate()
    {
        if (Inst is null)
        {
            _inst = this;
            return;
        }
        LogUtil.AutoSnapLog($"{nameof(ShopManager)}が重複起動されました。（in {Object.Name}）");
        Object.Destroy();
    }
}
