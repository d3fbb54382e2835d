namespace Lumo;

/// <summary>Lets the player invite people of the platform into the game, and shows the rewards on the way.</summary>
public sealed class InviteDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/InviteDialog";

    /// <summary>So many invitations fill the bar.</summary>
    const int INVITE_MAX = 30;
    const int INVITE_ALL_MAX = 1000;
    const int INVITE_ONEDAY_MAX = 50;

    List<InviteUserData> _dataList = [];
    int _inviteCount;
    int _inviteCountToday;

    public RowList List { get; set; } = null!;
    public Image ImageInviteNum { get; set; } = null!;
    public Label TextInviteNum { get; set; } = null!;

    /// <summary>Says why the list is empty.</summary>
    public Label TextMain { get; set; } = null!;
    public InviteRewardSlot[] Rewards { get; set; } = [];

    /// <summary>Why nobody may be invited now; none below both limits.</summary>
    string? Limit =>
        _inviteCount >= INVITE_ALL_MAX ? "友だち招待の上限に達したよ\n沢山誘ってくれてありがとう！"
        : _inviteCountToday >= INVITE_ONEDAY_MAX ? "招待は１日５０人までできるよ\nまた明日招待してあげてね"
        : null;

    public void InitInviteCount(int inviteCount, int inviteCountToday)
    {
        (_inviteCount, _inviteCountToday) = (inviteCount, inviteCountToday);
        ImageInviteNum.FillAmount = Math.Min((float)inviteCount / INVITE_MAX, 1);
        TextInviteNum.Text = $"{inviteCount}人招待";
    }

    /// <summary>At a limit the list stays empty, whoever is in it.</summary>
    public void SetUserData(List<InviteUserData> dataList)
    {
        _dataList = Limit is null ? dataList : [];
        TextMain.Text = Limit ?? "招待できる友だちがいません";
        TextMain.Object.Active = _dataList.Count == 0;
        List.Show<InviteRow, InviteUserData>(_dataList, (row, person) =>
            row.InitUserData(person, () => OpenInviteConfirmDialog(person))
        );
    }

    public void SetRewardData(List<InviteRewardData> rewards)
    {
        foreach (var (index, slot) in Rewards.Index())
        {
            slot.Object.Active = index < rewards.Count;
            if (index < rewards.Count)
                slot.Show(rewards[index], _inviteCount, (float)rewards[index].InviteNum / INVITE_MAX);
        }
    }

    /// <summary>The question stays open if the server refuses.</summary>
    void OpenInviteConfirmDialog(InviteUserData person)
    {
        InviteResultDialog.PreloadSound();
        var question = new HomeDialog();
        question.OnAnswer = _ => Start(Invite(person, question));
        question.Open<InviteConfirmDialog>(InviteConfirmDialog.PATH, dialog => dialog.SetUserData(person));
    }

    IEnumerator<Wait> Invite(InviteUserData person, HomeDialog question)
    {
        DBResult? result = null;
        yield return ServerCall.Send(
            NetManager.Inst.Friend.Invite(_inviteCount, _inviteCountToday, person.ProviderKey, reply => result = reply)
        );
        if (result is null)
            yield break;
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SEND_INVITE, person.ProviderKey);
        TakeReply(result, person);
        yield return question.Close();
        yield return new HomeDialog().Open<InviteResultDialog>(InviteResultDialog.PATH, dialog =>
            dialog.InitData(result.GetValue("COIN", 0), result.GetMap("PRESENT").GetReward())
        );
    }

    void TakeReply(DBResult result, InviteUserData invited)
    {
        var data = Common.Inst.Data;
        data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        data.User.MailNum = result.GetValue("PRESENT_NUM", 0);
        HomeManager.Inst!.HeaderController.Refresh();
        InitInviteCount(result.GetValue("INVITE_COUNT", 0), result.GetValue("INVITE_COUNT_TODAY", 0));
        SetUserData(_dataList.FindAll(person => person != invited));
        if (result.ContainsKey("INVITE_REWARD"))
            SetRewardData(result.GetRecords<InviteRewardData>("INVITE_REWARD"));
    }
}
