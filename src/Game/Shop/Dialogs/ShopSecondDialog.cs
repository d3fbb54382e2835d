namespace Lumo;

/// <summary>Gives coins for opals.</summary>
public sealed class ShopSecondDialog : ShopDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopSecondDialog";

    public void InitItems(List<ShopSecondData> packs) =>
        packs.ForEach(pack => AddExchangeRow(AppDefine.SHOP_SECOND, pack, $"{pack.Amount:N0}"));
}
