using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class HomeManager
{
    /// <summary>The tutorial's steps after the lesson on the room, and after the notice of the boosts.</summary>
    const int StepAfterRoom = 140;
    const int StepAfterBoosts = 150;

    const string LVMaxNoticePath = "Screens/Character/Dialogs/LVMaxNoticeDialog";

    /// <summary>The page that tells what a player level has opened.</summary>
    static readonly Dictionary<int, string> UnlockPages = new()
    {
        [LV_SYSTEM_RELEASE_NOTICE_EX_ITEM] = "Screens/Home/info_unlock_0001",
        [LV_SYSTEM_RELEASE_NOTICE_ROOM] = "Screens/Home/info_unlock_0002",
        [LV_SYSTEM_RELEASE_NOTICE_BOOST] = "Screens/Home/info_unlock_0003",
    };

    public static Routine OpenInGameNoticeDialog() => IGNDialog.Show(IGNDialog.All, offersDayOff: true);

    /// <summary>How last week's ranking ended, if anybody played, and then what the player's score has earned.</summary>
    public IEnumerator<Wait> OpenPreviousRankingDialog(RankingData? rankingData, RewardScoreData? reward)
    {
        if (rankingData is { UserList: [_, ..] })
        {
            var ranking = new HomeDialog
            {
                IsUnasked = true,
                Mode = DisplayMode.NONE,
                ModeAfter = DisplayMode.NONE,
            };
            yield return ranking.Open<PreviousRankingDialog>(PreviousRankingDialog.PATH, dialog =>
                dialog.InitVerticalList(rankingData)
            );
        }
        yield return OpenRewardScoreDialog(reward);
    }

    public Routine OpenRewardScoreDialog(RewardScoreData? reward)
    {
        var popup = new HomeDialog
        {
            IsUnasked = true,
            Mode = DisplayMode.NONE,
            ModeAfter = DisplayMode.ROOM,
        };
        return reward is { scoreThreshold: not 0, rewardAmount: not 0 }
            ? popup.Open<RewardScoreDialog>(RewardScoreDialog.PATH, dialog => dialog.ChangeText(reward))
            : popup.Open(NoRewardScoreDialog.PATH);
    }

    /// <summary>Tells of a character whose level cap can be raised: once a run, and after a play that led there.</summary>
    public IEnumerator<Wait> OpenLVMaxNoticeDialog(bool needChangeDisplayModeRoom)
    {
        var isDue = Common.Inst.ShowLVMaxNotice switch
        {
            LV_MAX_NOTICE_FIRST => Data.CharacterDataList.Exists(static c => c.LV == c.MaxLV && !c.IsReleaseLVMax),
            LV_MAX_NOTICE_NOT_NEED => false,
            _ => true,
        };
        Common.Inst.ShowLVMaxNotice = LV_MAX_NOTICE_NOT_NEED;
        if (!isDue)
            yield break;
        var modeAfter = needChangeDisplayModeRoom ? DisplayMode.ROOM : (DisplayMode?)null;
        var notice = new HomeDialog
        {
            IsUnasked = true,
            Center = FooterEntry.Back,
            ModeAfter = modeAfter,
        };
        yield return notice.Open(LVMaxNoticePath);
    }

    /// <summary>Tells what a player level has opened.</summary>
    /// <param name="type">The level: one of AppDefine.LV_SYSTEM_RELEASE_NOTICE_*.</param>
    public IEnumerator<Wait> OpenReleaseDialog(int type)
    {
        var notice = new HomeDialog
        {
            Center = FooterEntry.Back,
            OnClosing = () => HeaderController.SetTutorialDisplayMode(on: false),
        };
        yield return notice.Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            dialog.SetTitleImage("ui_dialog_title_unlock");
            dialog.AddContent(Template.Load(UnlockPages[type])!.Create());
            HeaderController.SetTutorialDisplayMode(on: true);
            SoundManager.Inst.PlaySE(SE.USER_LV_UP);
        });
    }

    /// <summary>The chain of popups that greets the player in the room. Each shows only if it is due.</summary>
    IEnumerator<Wait> ShowPopups(HomeArrival arrival)
    {
        var news = Data.HomeNews;
        news.IsNewDay |= Common.Inst.IsFirstBackToHomeAfterTutorial;
        if (Common.Inst.IsFirstBackToHomeAfterTutorial)
            yield return Start(TutorialManager.OpenFirstBackHomeTutorialDialog());
        // Not at the end: a later popup may lead away from home, and the page would come again.
        Common.Inst.IsFirstBackToHomeAfterTutorial = false;
        yield return Start(ShowNotices());
        yield return Start(ShowLastWeek());
        (var bonus, news.LoginBonus) = (news.LoginBonus, null);
        if (bonus is not null)
            yield return Start(OpenLoginBonusDialog(bonus));
        if (Data.IsFirstLoginToday || Common.Inst.ShowLVMaxNotice == LV_MAX_NOTICE_NEED)
            yield return Start(OpenLVMaxNoticeDialog(needChangeDisplayModeRoom: false));
        if (arrival.IsFromPlay)
            yield return Start(ShowBingoOnArrival(evenWithoutClear: false));
        yield return Start(ShowUnlocks());
        if (news.IsNewDay)
        {
            yield return Start(ShowLoginBonusDialog(isOpenedByButton: false));
            yield return Start(ShowSpecialLoginBonusDialog(isOpenedByButton: false));
        }
        yield return Start(ShowShowdown(news));
        if (news.IsNewDay)
        {
            news.IsNewDay = false;
            yield return Start(ShowBingoOnArrival(evenWithoutClear: true));
        }
        // The server says no more of a complete card, whose celebration may wait for the next play.
        Data.UserBingoData.IsGoingToShowBingoDialog &= Data.UserBingoData.IsBingoComplete;

        yield return RoomController.ReleaseActionNotification();
        RoomController.CheckEggGift(isTutorialGift: false);
        if (arrival.OpensMissions)
            yield return Start(FooterController.OpenMissionDialog());
        if (arrival.IsFromPlay && _bingoShortcut is null)
            Start(RankingController.Open());
    }

    IEnumerator<Wait> ShowNotices()
    {
        if (Common.Inst.ShowInformationThisStartup)
            HtmlView.WarmUp();
        yield return Start(BannerManager.DisplayBanner(IGNBannerManager.BannerDisplayType.INTERSTITIAL, "popup"));
        if (Common.Inst.AppData.GetShowInformationBySpanningDays())
            yield return OpenInGameNoticeDialog();
        Common.Inst.ShowInformationThisStartup = false;
    }

    IEnumerator<Wait> ShowLastWeek()
    {
        Log.Info(Data.IsFirstLoginThisWeek ? "今週初めてのログイン" : "今週2回以上のログイン");
        if (!Data.IsFirstLoginThisWeek)
            yield break;
        var (ranking, reward) = (Data.PreviousRankingData, Data.RewardScoreData);
        (Data.PreviousRankingData, Data.RewardScoreData) = (null, null);
        yield return Start(OpenPreviousRankingDialog(ranking, reward));
    }

    IEnumerator<Wait> ShowUnlocks()
    {
        if (Data.User is { TutorialStep: < StepAfterRoom, LV: >= LV_SYSTEM_RELEASE_NOTICE_ROOM })
        {
            yield return Start(OpenReleaseDialog(LV_SYSTEM_RELEASE_NOTICE_ROOM));
            yield return Start(TutorialManager.OpenRoomTutorialDialog());
        }
        if (Data.User is { TutorialStep: < StepAfterBoosts, LV: >= LV_SYSTEM_RELEASE_NOTICE_BOOST })
        {
            yield return Start(OpenReleaseDialog(LV_SYSTEM_RELEASE_NOTICE_BOOST));
            yield return Start(TutorialManager.SetTutorialStep(StepAfterBoosts, iconOn: true));
        }
    }

    IEnumerator<Wait> ShowShowdown(HomeNews news)
    {
        var (result, running) = (news.ShowdownResult, news.Showdown);
        (news.ShowdownResult, news.Showdown) = (null, null);
        if (result is null && running is null)
            yield break;
        var showdown = Object.Add<ShowdownController>();
        if (result is not null)
            yield return Start(showdown.Init(result));
        if (running is not null)
            yield return Start(showdown.Init(running));
    }
}
