namespace Lumo;

/// <summary>Asks whether a heart is to be sent to a friend.</summary>
public sealed class SendHeartConfirmDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/SendHeartConfirmDialog";

    public FriendPlate Friend { get; set; } = null!;

    /// <summary>Opens the question, and closes it with its answer.</summary>
    public static Prompt Ask(FriendData friend) =>
        Prompt.Open<SendHeartConfirmDialog>(PATH, DialogManager.DialogType.YES_NO, dialog =>
            dialog.Friend.Show(friend)
        );
}
