namespace Lumo;

/// <summary>Shows how much of each currency was bought, and how much was given.</summary>
public sealed class PurchaseInformationDialog : BaseDialog
{
    public const string PATH = "Screens/PurchaseInformation/PurchaseInformationDialog";

    public override void SetWindow(DialogParams param) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        Show(Object.Need("PanelFirst"), Common.Inst.Data.UserFirstCoin);
        Show(Object.Need("PanelSecond"), Common.Inst.Data.UserSecondCoin);
    }

    static void Show<T>(SceneObject panel, UserCoinData<T> balance)
        where T : UserCoinData<T>
    {
        panel.Need<Label>("TextPaidValue").Text = $"{balance.Paid:N0}";
        panel.Need<Label>("TextFreeValue").Text = $"{balance.Free:N0}";
    }
}
