namespace Lumo;

/// <summary>Offers a guest the platform's account, where a feature needs friends.</summary>
public sealed class MigrationConfirmDialog : BaseDialog
{
    public const string PATH = "Dialogs/MigrationConfirmDialog";

    /// <summary>Opens the dialog if the player is a guest, and tells whether it did.</summary>
    public static bool OfferToGuest(Component behaviour)
    {
        var isGuest = DorvAuthApi.IsGuest;
        if (isGuest)
            DialogManager.Inst.CreateDialogAsync(PATH, DialogManager.DialogType.YES_NO, Param(behaviour));
        return isGuest;
    }

    /// <summary>To open the dialog with, which wants the buttons yes and no.</summary>
    /// <param name="behaviour">The screen that offers the account; it sees the sign-in through.</param>
    public static DialogParams Param(Component behaviour)
    {
        var displayMode = HomeManager.Inst?.GetDisplayMode() ?? AppDefine.DisplayMode.NONE;
        return new DialogParams(DialogSize.AUTO)
        {
            OnInit = static _ => HomeManager.Inst?.ChangeDisplayMode(AppDefine.DisplayMode.INFORMATION),
            OnResult = (answer, id, _) =>
            {
                if (answer == DialogManager.InputType.YES)
                    behaviour.Start(TryMigration(id, displayMode));
                else
                    Leave(id, displayMode);
            },
        };
    }

    /// <summary>
    /// Signs in to the account. Its game may be another than the guest's, so the settings are reset and the app returns
    /// to the title.
    /// </summary>
    static IEnumerator<Wait> TryMigration(int dialogID, AppDefine.DisplayMode displayMode)
    {
        var (isFinished, isSuccess, code) = (false, false, 0);
        var auth = DorvAuthApi.CreateApi();
        using var busy = new Busy();
        auth.IsAuthorizing = true;
        auth.Login(DorvAuthApi.LoginType.DORV_LOGIN, (success, error) =>
            (isFinished, isSuccess, code) = (true, success, error)
        );
        yield return Wait.Until(() => isFinished);
        auth.IsAuthorizing = false;
        if (isSuccess)
        {
            Common.Inst.AppData.Initialize();
            Common.Inst.SaveAppData();
            yield return MigrationResultDialog.Open();
        }
        else
            AuthErrorDialog.Create(code, () => Leave(dialogID, displayMode));
    }

    static void Leave(int dialogID, AppDefine.DisplayMode displayMode)
    {
        HomeManager.Inst?.ChangeDisplayMode(displayMode);
        DialogManager.Inst.DeleteDialog(dialogID);
    }
}
