namespace Lumo;

/// <summary>Asks whether a heart is to be sent to a friend.</summary>
public sealed class SendHeartConfirmDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/SendHeartConfirmDialog";

    /// <summary>Opens the question, and closes it with its answer.</summary>
    public static Prompt Ask() =>
        Prompt.Open(DialogManager.DialogType.YES_NO, new(DialogSize.AUTO) { AdjustContent = true }, PATH);
}
