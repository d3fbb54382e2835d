namespace Lumo;

/// <summary>Gives hearts for opals. A player who has none left may also beg friends for one.</summary>
public sealed class ShopAPDialog : ShopDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopAPDialog";

    public void InitItems(List<ShopAPData> packs) =>
        packs.ForEach(pack => AddExchangeRow(AppDefine.SHOP_AP, pack, $"{pack.Amount}"));

    public void OnButtonBeg()
    {
        if (!MigrationConfirmDialog.OfferToGuest(this) && HomeManager.Inst is { } home)
            Start(home.FooterController.OpenBegFriendDialog());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.Need("Beg").Active = Common.Inst.Data.User.AP <= 0;
    }
}
