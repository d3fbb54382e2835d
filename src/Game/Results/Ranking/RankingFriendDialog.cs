namespace Lumo;

/// <summary>A friend's profile, from which the friend's room can be visited.</summary>
public sealed class RankingFriendDialog : BaseDialog
{
    public const string PATH = "Screens/Home/RankingFriendDialog";

    public IEnumerator<Wait> LoadUserData(RankingUserData row) => NotBuilt.Steps();
}
