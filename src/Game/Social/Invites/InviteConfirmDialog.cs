namespace Lumo;

/// <summary>Asks whether somebody is to be invited. Its button answers yes, and the footer closes it.</summary>
public sealed class InviteConfirmDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/InviteConfirmDialog";

    public FriendPlate Person { get; set; } = null!;

    public void SetUserData(InviteUserData person) => Person.Show(person);

    public void OnInvite() => Answer(DialogManager.InputType.YES);
}
