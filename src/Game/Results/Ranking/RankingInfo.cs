namespace Lumo;

/// <summary>
/// A row of the ranking board. A friend's leads to the friend's profile and has a heart to send; the player's own leads
/// to the record.
/// </summary>
public sealed class RankingInfo : RankingRow
{
    /// <summary>The rest that the row shows, so that its text is made anew only once a second.</summary>
    int? _shownRest;

    public ButtonController ButtonHeart { get; set; } = null!;
    public SceneObject ButtonPlayerInfo { get; set; } = null!;
    public SceneObject RestTime { get; set; } = null!;
    public Label TextRestTime { get; set; } = null!;

    static HomeManager Home => HomeManager.Inst!;

    public override void Setup(RankingUserData row, ScrollView? list = null)
    {
        base.Setup(row, list);
        Object.Need<Button>().Interactable = !row.IsMine;
        ButtonHeart.Object.Active = !row.IsMine;
        ButtonPlayerInfo.Active = row.IsMine;
        _shownRest = null;
        ShowRest();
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
        Start(SendHeart(User));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowRest();
    }

    void ShowRest()
    {
        const int NotResting = -1;
        var rest = User.PresentRestTime;
        var seconds = rest > 0 ? (int)rest : NotResting;
        if (seconds == _shownRest)
            return;
        _shownRest = seconds;
        RestTime.Active = rest > 0;
        if (rest > 0)
        {
            TextRestTime.Text = DateText.MinutesAndSeconds(seconds);
            ButtonHeart.Disable(setColor: false);
        }
        else
            ButtonHeart.Enable(setColor: false);
    }

    /// <param name="friend">Named here, since the list may give this row to another friend meanwhile.</param>
    IEnumerator<Wait> SendHeart(RankingUserData friend)
    {
        var isSent = false;
        yield return Start(FriendHeart.Send(friend.UserID, friend.MID, TakeReply));
        if (isSent)
            Home.Start(Home.ShowBingoDialog(isHomeFirstOpenToday: false));

        void TakeReply(int restSeconds, DBResult result)
        {
            (isSent, friend.PresentRestTime) = (true, restSeconds);
            Common.Inst.Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        }
    }
}
