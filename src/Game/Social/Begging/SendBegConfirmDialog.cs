namespace Lumo;

/// <summary>Asks whether a friend is to be begged for a heart.</summary>
public sealed class SendBegConfirmDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/SendBegConfirmDialog";

    public FriendPlate Friend { get; set; } = null!;

    public void SetFriendData(FriendData friend) => Friend.Show(friend);
}
