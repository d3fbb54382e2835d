namespace Lumo;

/// <summary>The friends who can be begged for a heart.</summary>
public sealed class SendBegDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/SendBegDialog";

    /// <summary>By user id: when that friend can be begged again. Rows are recycled, so only this remembers it.</summary>
    Dictionary<int, DateTime> _sendBegRestTimeList = [];

    public RowList List { get; set; } = null!;

    public void Setup(Dictionary<int, DateTime> sendBegRestTimeList)
    {
        _sendBegRestTimeList = sendBegRestTimeList;
        List.Show<BegFriendItem, FriendData>(Common.Inst.Data.FriendDataList, (row, friend) => row.Setup(friend, this));
    }

    /// <summary>The seconds until a friend can be begged again; 0 or less for one who can be begged now.</summary>
    public double RestSecondsOf(FriendData friend) =>
        (_sendBegRestTimeList.GetValueOrDefault(friend.UserID) - Time.Date).TotalSeconds;

    public IEnumerator<Wait> Beg(FriendData friend)
    {
        var question = Prompt.Open<SendBegConfirmDialog>(
            SendBegConfirmDialog.PATH,
            DialogManager.DialogType.YES_NO,
            dialog => dialog.SetFriendData(friend)
        );
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Friend.SendBeg(friend.UserID, friend.MID, BeginRest));
        yield return call;
        if (call.Failed)
            yield break;
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.GET_HELP, friend.MID);
        yield return new HomeDialog().Tell("ハートをおねだりしました！", DialogSize.S);

        void BeginRest(DBResult? result) =>
            _sendBegRestTimeList[friend.UserID] = Time.Date.AddSeconds(result?.GetValue("BEG_REST_SECONDS", 0) ?? 0);
    }
}
