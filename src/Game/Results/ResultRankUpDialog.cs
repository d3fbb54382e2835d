namespace Lumo;

/// <summary>Shows the player overtaking a friend in the week's ranking. It answers YES once the friend was told.</summary>
public sealed class ResultRankUpDialog : BaseDialog
{
    string _friendMID = "";

    /// <summary>The rows have changed places.</summary>
    public event Action? OnFinish;

    public ResultRankingInfo PlayerInfo { get; set; } = null!;
    public ResultRankingInfo FriendInfo { get; set; } = null!;

    /// <summary>Stands still at its first frame until the dialog is open.</summary>
    public Animator Rows { get; set; } = null!;
    public SceneObject Cheer { get; set; } = null!;
    public ButtonController ButtonSend { get; set; } = null!;

    public void Setup(PuzzleEndData.RankUpData rankUpData)
    {
        _friendMID = rankUpData.TargetMID;
        ShowRow(rankUpData.SelfMID, rankUpData.SelfRank, rankUpData.SelfScore);
        ShowRow(rankUpData.TargetMID, rankUpData.TargetRank, rankUpData.TargetScore);
        Start(Overtake());
    }

    public void OnTapSend() => Start(SendRankUpMessage());

    void ShowRow(string mid, int rank, long score)
    {
        var entry = new RankingUserData
        {
            MID = mid,
            Rank = rank,
            Score = score,
        };
        if (entry.WithProfile() is { } row)
            (row.IsMine ? PlayerInfo : FriendInfo).Setup(row);
    }

    IEnumerator<Wait> Overtake()
    {
        ButtonSend.Disable(setColor: true);
        yield return new WaitForAnimation(_animator);
        SoundManager.Inst.PlaySE(AppDefine.SE.RANKING_UP);
        Cheer.Show();
        Rows.Speed = 1;
        yield return new WaitForAnimation(Rows);
        ButtonSend.Enable(setColor: true);
        OnFinish?.Invoke();
    }

    IEnumerator<Wait> SendRankUpMessage()
    {
        var question = Prompt.Ask("追い越した友だちに\nこの結果を知らせますか？");
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Friend.SendRankUp(_friendMID));
        yield return call;
        if (call.Failed)
            yield break;
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SHOW_OFF, _friendMID);
        yield return new HomeDialog().Tell("知らせました！");
        Answer(DialogManager.InputType.YES);
    }
}
