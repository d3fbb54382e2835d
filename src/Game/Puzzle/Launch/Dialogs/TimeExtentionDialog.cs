namespace Lumo;

/// <summary>Offers more time for opals when the clock has run out close to a record. The opener handles a no.</summary>
public sealed class TimeExtentionDialog : BaseDialog
{
    public const string PATH = "Screens/Puzzle/Dialogs/TimeExtentionDialog";
    public const int OPAL_TO_EXTEND = 5;

    Action? _parentAction;

    static int Opals => Common.Inst.Data.UserFirstCoin.Total;

    /// <param name="action">Runs when the time has been paid for. The dialog then deletes itself.</param>
    public void Init(string cheer, long currentScore, long highScore, long highScoreWeekly, Action action)
    {
        _parentAction = action;
        Object.Need<Label>("TextCheer").Text = cheer;
        ShowScore("TextCurrentScore", currentScore);
        ShowScore("TextHighScore", highScore);
        ShowScore("TextHighScoreWeekly", highScoreWeekly);
        ShowOpals();
    }

    public void OnButtonYes()
    {
        if (Opals < OPAL_TO_EXTEND)
            ShopLessCostDialog.OfferOpals();
        else
            Start(Buy());
    }

    public void OnButtonBuy() => ShopManager.Inst?.OpenShopFirstDialog();

    protected override void OnCreate()
    {
        base.OnCreate();
        NetManager.Inst.Shop.OnFirstCoinUpdate += OnOpalsBought;
    }

    protected override void OnDestroy()
    {
        if (Common.Inst.Exists())
            NetManager.Inst.Shop.OnFirstCoinUpdate -= OnOpalsBought;
    }

    IEnumerator<Wait> Buy()
    {
        var call = ServerCall.Send(NetManager.Inst.Puzzle.ExtendTime());
        yield return call;
        if (call.Failed)
            yield break;
        ShowOpals();
        _parentAction?.Invoke();
        DialogManager.Inst.DeleteDialog(DialogID);
    }

    void OnOpalsBought(ShopControllerAccessor shop) => ShowOpals();

    void ShowOpals() => Object.Need<Label>("TextOpal").Text = $"{Opals}";

    void ShowScore(string label, long score) => Object.Need<Label>(label).Text = $"{score:N0}";
}
