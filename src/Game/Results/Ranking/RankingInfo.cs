namespace Lumo;

/// <summary>
/// A row of the ranking board. A friend's leads to the friend's profile and has a heart to send; the player's own leads
/// to the record.
/// </summary>
public sealed class RankingInfo : RankingRow
{
    public RestingButton ButtonHeart { get; set; } = null!;
    public SceneObject ButtonPlayerInfo { get; set; } = null!;

    public override void Setup(RankingUserData row, ScrollView? list = null)
    {
        base.Setup(row, list);
        Object.Need<Button>().Interactable = !row.IsMine;
        ButtonHeart.Object.Active = !row.IsMine;
        ButtonPlayerInfo.Active = row.IsMine;
        ButtonHeart.Watch(() => row.PresentRestTime);
    }

    public void OnClickButtonInfo()
    {
        var friend = User;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        new HomeDialog().Open<RankingFriendDialog>(RankingFriendDialog.PATH, dialog =>
            dialog.Start(dialog.LoadUserData(friend))
        );
    }

    public void OnPlayerInfo()
    {
        Log.Info("プレイヤー情報");
        new HomeDialog().Open(PlayerRecordDialog.PATH);
    }

    public void OnClickButtonHeart()
    {
        Log.Info("ライフの受け渡しボタン");
        // The list may give this row to another friend meanwhile.
        var row = User;
        if (Common.Inst.Data.GetFriend(row.MID) is { } friend)
            Start(
                FriendHeart.Send(
                    friend,
                    restSeconds => row.PresentRestTime = restSeconds,
                    onTold: () => BingoDialog.ShowNews()
                )
            );
    }
}
