namespace Lumo;

/// <summary>Asks whether the player plays as a guest or with the platform's account, and warns who chooses the guest.</summary>
public sealed class GuestConfirmDialog : BaseDialog
{
    const string PATH = "Dialogs/GuestConfirmDialog";
    const string Warning =
        "ゲストプレイで開始する場合、\n課金データを含む全てのデータが\n初期化される可能性があります\n"
        + "初期化されたデータは復旧できません\n本当にゲストプレイで開始しますか？\n";

    public static void Create(Action guestLoginCallback, Action DorvLoginCallback)
    {
        var param = new DialogParams(DialogSize.S)
        {
            AdjustContent = true,
            OnInit = dialog => ((GuestConfirmDialog)dialog).BindButtons(guestLoginCallback, DorvLoginCallback),
        };
        DialogManager.Inst.CreateDialogAsync(PATH, DialogManager.DialogType.NONE, param);
    }

    void BindButtons(Action guestLoginCallback, Action DorvLoginCallback)
    {
        Object.Need<Button>("ButtonGuestLogin").Clicked.Add(() => Start(OpenReconfirmDialog(guestLoginCallback)));
        Object.Need<Button>("ButtonDorvLogin").Clicked.Add(() => Leave(DorvLoginCallback));
    }

    /// <summary>Either answer closes both dialogs.</summary>
    IEnumerator<Wait> OpenReconfirmDialog(Action guestLoginCallback)
    {
        var param = new DialogParams(DialogSize.S)
        {
            Content = Warning,
            FontSize = 34,
            AdjustContent = true,
        };
        var question = Prompt.Open(DialogManager.DialogType.YES_NO, param);
        yield return question;
        Leave(question.IsYes ? guestLoginCallback : null);
    }

    void Leave(Action? callback) => DialogManager.Inst.DeleteDialog(DialogID, callback);
}
