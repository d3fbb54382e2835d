namespace Lumo;

/// <summary>The question whether to get more of a currency that has run short.</summary>
public sealed class ShopLessCostDialog : BaseDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopLessCostDialog";

    /// <summary>Asks, and opens the opal shop on yes.</summary>
    public static Prompt OfferOpals() =>
        Offer("オパールが不足しています\nオパールを購入しますか？", static shops => shops.OpenShopFirstDialog());

    /// <summary>Asks, and opens the coin shop on yes.</summary>
    public static Prompt OfferCoins(string question = "コインが不足しています\nコインを交換しますか？") =>
        Offer(question, static shops => shops.OpenShopSecondDialog());

    static Prompt Offer(string question, Action<ShopManager> openShop)
    {
        return Prompt.Open(
            DialogManager.DialogType.YES_NO,
            new(DialogSize.AUTO) { Content = question, OnResult = OnAnswer },
            PATH
        );

        void OnAnswer(DialogManager.InputType answer, int id, BaseDialog dialog)
        {
            if (answer == DialogManager.InputType.YES && ShopManager.Inst is { } shops)
                openShop(shops);
        }
    }
}
