namespace Lumo;

/// <summary>The guest has become the owner of an account. The dialog's only button leads to the title.</summary>
public sealed class MigrationResultDialog : BaseDialog
{
    public const string PATH = "Dialogs/MigrationResultDialog";

    /// <summary>Ends when the dialog is open.</summary>
    public static Routine Open()
    {
        var param = new DialogParams(DialogSize.AUTO)
        {
            OnResult = static (_, _, _) => SceneChanger.Inst.ReturnToTitle(),
        };
        return DialogManager.Inst.CreateDialogAsync(PATH, DialogManager.DialogType.OK, param);
    }
}
