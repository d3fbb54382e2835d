using static Lumo.AppDefine;

namespace Lumo;

/// <summary>The board at home with this week's ranking of the friends, and the tab that pulls it out.</summary>
public sealed class RankingController : Component
{
    /// <summary>From the pull to the board's display mode.</summary>
    const float ModeDelaySeconds = 0.2f;

    bool _showRanking;

    /// <summary>Follows the switch "out".</summary>
    public Animator Board { get; set; } = null!;

    /// <summary>Follows the switch "shown".</summary>
    public Animator Tab { get; set; } = null!;
    public RankingList List { get; set; } = null!;
    public Label TextLeftDays { get; set; } = null!;
    public Label TextLeftTimes { get; set; } = null!;
    public SceneObject InvitationButton { get; set; } = null!;

    /// <summary>It is heard as the board that it pushes back.</summary>
    public ButtonController CloseButton { get; set; } = null!;

    public void Setup()
    {
        Object.Show();
        CloseButton.SetSEType(ButtonController.SEType.NONE);
    }

    /// <summary>Fetches the ranking and pulls the board out. If that fails, all stays as it was.</summary>
    public IEnumerator<Wait> Open()
    {
        if (DorvAuthApi.ProviderID == (int)AuthProvider.DORV && !Common.Inst.AppData.ShowRankingNotice)
            yield return Start(OpenShowRankingNoticeDialog());
        RankingData? ranking = null;
        yield return ServerCall.Send(
            NetManager.Inst.Ranking.GetRankingListData(result =>
                ranking = result is null ? null : new RankingData().SetData(result)
            )
        );
        if (ranking is null)
            yield break;
        ShowTimeLeft(ranking.TimeLeft);
        List.Show(ranking.UserList);
        InvitationButton.Show();
        // Another screen that opened before the mode has changed would lose its own.
        using var busy = new Busy(isSilent: true);
        Slide(isOut: true);
        yield return Wait.RealSeconds(ModeDelaySeconds);
        if (!_showRanking)
            yield break;
        HomeManager.Inst!.ChangeDisplayMode(DisplayMode.RANKING);
        List.ScrollToPlayer();
    }

    public IEnumerator<Wait> Close()
    {
        Slide(isOut: false);
        HomeManager.Inst!.ChangeDisplayMode(DisplayMode.ROOM);
        yield break;
    }

    /// <summary>Shows the tab, unless the board is out.</summary>
    public void Show() => Tab.Set("shown", !_showRanking);

    /// <summary>Takes board and tab off the screen. The display mode is the caller's to change.</summary>
    public void Hide()
    {
        _showRanking = false;
        Board.Set("out", value: false);
        Tab.Set("shown", value: false);
    }

    public void OnPullButton()
    {
        Log.Info("RankingBoard Open");
        Start(Open());
    }

    public void OnCloseButton()
    {
        Log.Info("RankingBoard Close");
        if (_showRanking)
            Start(Close());
    }

    public void OnInvitationButton()
    {
        Log.Info("友だち招待ダイアログ");
        if (!MigrationConfirmDialog.OfferToGuest(this))
            Start(OpenInviteDialog());
    }

    void Slide(bool isOut)
    {
        _showRanking = isOut;
        Board.Set("out", isOut);
        Show();
        SoundManager.Inst.PlaySE(SE.RANKING_SLIDE);
    }

    void ShowTimeLeft(TimeSpan left)
    {
        TextLeftDays.Text = left.Days < 1 ? "残り" : $"残り{left.Days}日";
        TextLeftTimes.Text = $"{left.Hours:00}:{left.Minutes:00}";
    }

    static IEnumerator<Wait> OpenShowRankingNoticeDialog()
    {
        yield return Prompt.Tell(
            "DORVログインでプレイすると\n友だちに自分のランキングが\n表示されます。",
            BaseDialog.DialogSize.S
        );
        Common.Inst.AppData.ShowRankingNotice = true;
        Common.Inst.SaveAppData();
    }

    static IEnumerator<Wait> OpenInviteDialog()
    {
        DBResult? invites = null;
        var call = ServerCall.Send(NetManager.Inst.Friend.GetInviteUserData(result => invites = result));
        yield return call;
        if (call.Failed)
            yield break;
        if (invites is null)
            Log.Warning("Invite Faild");
        yield return new HomeDialog { Mode = DisplayMode.INVITE }.Open<InviteDialog>(InviteDialog.PATH, dialog =>
        {
            dialog.InitInviteCount(
                invites?.GetValue("INVITE_COUNT", 0) ?? 0,
                invites?.GetValue("INVITE_COUNT_TODAY", 0) ?? 0
            );
            dialog.SetUserData(invites?.GetRecords<InviteUserData>("INVITE_LIST") ?? []);
            dialog.SetRewardData(invites?.GetRecords<InviteRewardData>("INVITE_REWARD") ?? []);
        });
    }
}
