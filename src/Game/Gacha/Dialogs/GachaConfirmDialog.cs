namespace Lumo;

/// <summary>The question before a draw, with its price in coins or tickets.</summary>
public sealed class GachaConfirmDialog : BaseDialog
{
    const string PATH = "Screens/Gacha/Dialogs/GachaConfirmDialog";

    public Label TextPrice { get; set; } = null!;
    public Image ImageIcon { get; set; } = null!;

    public static Prompt Ask(GachaInfo gachaInfo, bool useTicket, bool isMulti) =>
        Prompt.Open<GachaConfirmDialog>(
            PATH,
            DialogManager.DialogType.YES_NO,
            dialog => dialog.SetGachaInfo(gachaInfo, useTicket, isMulti),
            gachaInfo.Name
        );

    public void SetGachaInfo(GachaInfo gachaInfo, bool useTicket, bool isMulti)
    {
        TextPrice.Text = useTicket
            ? $"{gachaInfo.TicketCost}"
            : $"{(isMulti ? gachaInfo.MultiCost : gachaInfo.Cost):N0}";
        ImageIcon.Sprite = gachaInfo.GetPriceIcon(useTicket, ResourceManager.Size.M);
        Object.Need<Label>("TextTimes").Text = $"{(isMulti ? gachaInfo.MultiAmount : 1)}回まわす";
        Object.Need<Label>("Content").Text = gachaInfo.Name + (useTicket ? "券を使用しますか?" : "を購入しますか?");
    }
}
