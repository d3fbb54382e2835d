namespace Lumo;

/// <summary>Sells opals for money.</summary>
public sealed class ShopFirstDialog : ShopDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopFirstDialog";

    /// <summary>The template for the pack that is handed out day by day.</summary>
    public Template DailyRow { get; set; } = null!;

    public void InitItems(List<ShopFirstData> packs)
    {
        Object.Need("Free").Active = DorvBillingApi.IsFree;
        foreach (var pack in packs)
        {
            var special = pack.Type == ShopFirstType.LOGIN_BONUS ? DailyRow : null;
            AddRow(
                $"{pack.Amount}",
                $"￥{pack.Price:N0}",
                ("TextDetail", DetailOf(pack)),
                () => OnButtonBuy(pack),
                special
            );
        }
    }

    public void OnButtonNoticeLeft() => DorvNoticeApi.CreateApi().ShowEbizRulesBoard();

    public void OnButtonNoticeRight() => DorvNoticeApi.CreateApi().ShowSettlementBoard();

    static string DetailOf(ShopFirstData pack) =>
        pack.Type == ShopFirstType.LOGIN_BONUS
            ? $"（ 購入時{pack.PaidAmount:N0}個 ボーナス 翌日以降5個ずつ計{pack.FreeAmount:N0}個 ）"
        : pack.FreeAmount > 0 ? $"（ {pack.PaidAmount:N0} ボーナス{pack.FreeAmount:N0} ）"
        : "";

    static void OnButtonBuy(ShopFirstData pack)
    {
        var isDaily = pack.Type == ShopFirstType.LOGIN_BONUS;
        if (isDaily && pack.LoginBonusPurchased)
            OpenCannotBuyLoginBonus();
        else
            ShopConfirmDialog.Offer(AppDefine.SHOP_FIRST, pack, onCompleted: () => pack.LoginBonusPurchased = isDaily);
    }

    static void OpenCannotBuyLoginBonus()
    {
        var buttons = IFooter.Current is null ? DialogManager.DialogType.OK : DialogManager.DialogType.NONE;
        new HomeDialog().Open(
            "Dialogs/DialogRoot",
            buttons,
            new(DialogSize.S) { Content = "全部受け取るまで\n再度購入は出来ません" }
        );
    }
}
