namespace Lumo;

/// <summary>A friend's profile, from which the friend's room can be visited.</summary>
public sealed class RankingFriendDialog : BaseDialog
{
    public const string PATH = "Screens/Home/RankingFriendDialog";

    RankingUserData _userData = new();

    /// <summary>Shows what the ranking knows at once, and the best score of all time when the server has told it.</summary>
    public IEnumerator<Wait> LoadUserData(RankingUserData row)
    {
        _userData = row;
        Object.Need<WebPicture>("ImageUserIcon").Show(row.IconUrl);
        Object.Need<CharacterPicture>("MainIcon").Show(row.MainCharacterID);
        Object.Need<CharacterPicture>("SubIcon").Show(row.SubCharacterID);
        Write("UserName", row.Name);
        Write("UserLV", $"{row.LV}");
        Write("UserMain", $"Lv{row.MainCharacterLV}");
        Write("UserSub", $"Lv{row.SubCharacterLV}");
        DBResult? best = null;
        yield return ServerCall.Send(
            NetManager.Inst.Ranking.GetFriendHighScoreAllTime(row.MID, result =>
                best = result?.GetNestResult("USER_HIGH_SCORE")
            )
        );
        if (best is not null)
            Write("UserScore", $"{best.GetValue("SCORE", 0L):N0}");
    }

    public void OnVisitButton() => RoomController.Inst!.VisitFriend(_userData.UserID);

    public void OnCancelButton() => DialogManager.Inst.DeleteDialog(DialogID);

    void Write(string label, string text) => Object.Need<Label>(label).Text = text;
}
