using static Lumo.AppDefine;
using static Lumo.DialogManager;
using static Lumo.PuzzleSetupInfo;

namespace Lumo;

public sealed partial class FooterController
{
    /// <summary>Seconds before the heart for a play flies off, and seconds that it is given to do so.</summary>
    const float HeartPause = 0.5f;

    /// <summary>Kept with its pictures, which would otherwise be freed and unpacked again between two openings.</summary>
    Template? _setupTemplate;

    public void OnPlayButton()
    {
        Log.Info("パズルセットアップダイアログ");
        Start(OpenPuzzleSetupDialog(PuzzlePlayMode.NORMAL));
    }

    public partial IEnumerator<Wait> OpenPuzzleSetupDialog(PuzzlePlayMode playmode, Action? callback)
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = playmode;
        List<ShopBoostData> offers = [];
        DBResult? status = null;
        var call = ServerCall.Send(
            NetManager.Inst.Shop.GetShopBoostData(offers, result =>
                status = result?.GetNestResult("MULTI_PLAY")?.GetNestResult("STATUS")
            )
        );
        yield return call;
        if (!call.Failed)
            yield return ShowSetup(offers, playmode, isVersusActive: status?.GetValue("IS_ACTIVE", 0) == 1);
        if (!Home.IsLeaving)
            callback?.Invoke();
    }

    /// <summary>Spends a heart if the play costs one, and leaves for the board.</summary>
    public IEnumerator<Wait> StartPuzzleScene()
    {
        if (Home.IsLeaving)
            yield break;
        Log.Info("SwitchBlockScreen() StartPuzzleScene()");
        Home.BeginLeaving();
        if (Common.Inst.PuzzleSetupInfo.PlayMode is PuzzlePlayMode.NORMAL or PuzzlePlayMode.TRIAL)
        {
            Effect.Play("Effects/Sparkle", ButtonCenter.Object);
            yield return Wait.RealSeconds(HeartPause);
            SoundManager.Inst.PlaySE(SE.HEART_USE);
            Home.HeaderController.UseAP();
            yield return Wait.RealSeconds(HeartPause);
        }
        yield return DialogManager.Inst.DeleteDialogAll();
        Home.NextScene(SceneName.Puzzle, param: null, SceneFadeSeconds, isStopBGM: true);
    }

    /// <summary>The setup of a battle. The routine ends when it has gone, or at once if the friends don't come.</summary>
    /// <param name="defaultOpponentMID">The friend who is chosen at first; empty for nobody.</param>
    public IEnumerator<Wait> OpenBattleSetupDialog(string defaultOpponentMID)
    {
        DBResult? friends = null;
        yield return ServerCall.Send(NetManager.Inst.MultiPlay.GetFriendInfo(result => friends = result));
        if (friends is null)
            yield break;
        var setup = new HomeDialog { Center = null, Left = FooterEntry.SideBack };
        yield return setup.Open<BattleSetupDialog>(BattleSetupDialog.PATH, dialog =>
        {
            dialog.Setup(new MultiPlayFriendData().SetData(friends), defaultOpponentMID);
            dialog.OnStartBattle.Add(() =>
            {
                Common.Inst.PuzzleSetupInfo.PlayMode = PuzzlePlayMode.MULTI;
                Start(StartPuzzleScene());
            });
        });
    }

    /// <summary>Offers the three ways to a heart: the shop, begging, and a visit to a friend.</summary>
    public IEnumerator<Wait> OpenAPIsNotEnoughDialog()
    {
        var offer = new HomeDialog();
        yield return offer.Open(APNotEnoughDialog.PATH);
        if (offer.Answer == InputType.AP_NOT_ENOUGH_EXCHANGE)
            ShopManager.Inst!.OpenShopAPDialog();
        else if (offer.Answer == InputType.AP_NOT_ENOUGH_BEG)
            Start(OpenBegFriendDialog());
        else if (offer.Answer == InputType.AP_NOT_ENOUGH_VISIT)
            Start(OpenRankingForInviteFriendRoom());
    }

    /// <summary>Leads to the ranking, from where friends are visited.</summary>
    public IEnumerator<Wait> OpenRankingForInviteFriendRoom()
    {
        if (Home.RoomCharacterManager.RoomCharacterInitialized)
        {
            yield return Start(CloseAllDialogs());
            Start(Home.RankingController.Open());
            yield break;
        }
        // Right after a play the room is still empty. The setup closes first, to hand back the coins that it holds.
        Home.BeginLeaving();
        yield return DialogManager.Inst.DeleteDialogAll();
        Home.NextScene(SceneName.Home, param: null, SceneFadeSeconds, isStopBGM: false);
    }

    Routine ShowSetup(List<ShopBoostData> offers, PuzzlePlayMode playmode, bool isVersusActive)
    {
        var setup = new HomeDialog
        {
            Mode = DisplayMode.PUZZLE_SETUP,
            ModeAfter = Home.GetDisplayMode() == DisplayMode.BINGO ? DisplayMode.ROOM : null,
            Center = null,
            Left = FooterEntry.SideBack,
        };
        var isTrial = playmode == PuzzlePlayMode.TRIAL;
        _setupTemplate ??= Template.Load(PuzzleSetupDialog.PATH)!;
        return setup.OpenAtOnce<PuzzleSetupDialog>(_setupTemplate, dialog =>
        {
            dialog.Init(offers, playmode);
            dialog.SetTrialPlayNotification(isTrial);
            Home.HeaderController.Refresh();
            setup.Set(ButtonCenter, new(ButtonName.CenterStart, () => StartPlay(dialog)));
            if (isVersusActive && !isTrial)
                setup.Set(ButtonRight, new(ButtonName.SideFight, () => Start(SwitchToVersus(dialog))));
        });
    }

    void StartPlay(PuzzleSetupDialog setup)
    {
        if (Data.User.AP < 1)
        {
            Start(OpenAPIsNotEnoughDialog());
            return;
        }
        setup.ApplyBoostItem();
        Start(StartPuzzleScene());
    }

    /// <summary>A battle has no boosts, so their price is handed back for as long as its setup is open.</summary>
    IEnumerator<Wait> SwitchToVersus(PuzzleSetupDialog setup)
    {
        setup.ReleaseCoins();
        yield return Start(OpenBattleSetupDialog(defaultOpponentMID: ""));
        if (setup.Exists() && !setup.IsBeingDeleted)
            setup.ReserveCoins();
    }
}
