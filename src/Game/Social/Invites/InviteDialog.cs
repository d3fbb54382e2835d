namespace Lumo;

/// <summary>Lets the player invite people of the platform into the game.</summary>
public sealed class InviteDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/InviteDialog";

    public void InitInviteCount(int inviteCount, int inviteCountToday) => NotBuilt.Warn();

    public void SetUserData(List<InviteUserData> dataList) => NotBuilt.Warn();

    public void SetRewardData(List<InviteRewardData> rewards) => NotBuilt.Warn();
}
