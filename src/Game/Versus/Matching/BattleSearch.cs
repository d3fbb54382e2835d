using static Lumo.AppDefine;
using static Lumo.BattleMatchingDialog;
using static Lumo.MultiPlayLobbyData;
using static Lumo.MultiPlayManager;

namespace Lumo;

/// <summary>One search for a rival, from the waiting dialog to the battle, the player's cancel or a message.</summary>
/// <param name="owner">Runs the routines.</param>
/// <param name="friend">None in a search for anybody.</param>
sealed partial class BattleSearch(
    Component owner,
    BattleMatchingType type,
    FriendData? friend,
    MultiPlayFriendData friends
)
{
    const string NobodyFound = "対戦者が見つかりませんでした";
    const string ConnectionFailed = "接続に失敗しました";
    const string CalledOff = "対戦がキャンセルされました";

    /// <summary>How long the two players are shown before their battle.</summary>
    const float IntroductionSeconds = 3;

    readonly HomeDialog _waiting = new();
    BattleMatchingDialog? _dialog;

    /// <summary>Guards the screen from the player's cancel until the server knows of it, which would end a new search too.</summary>
    Busy? _cancelling;

    /// <summary>What the player is told in the end, if the search has failed.</summary>
    string? _failure;

    public bool HasFoundBattle { get; private set; }

    static MultiPlayManager Manager => Common.Inst.MultiPlayManager;
    static MultiPlayControlerAccessor Commands => NetManager.Inst.MultiPlay;
    static MultiPlayProgress Progress => Manager.LobbyData.Progress;
    static UserRecordData Record => Common.Inst.Data.UserRecordData;

    bool IsOver => _cancelling is not null || _failure is not null;

    public IEnumerator<Wait> Run()
    {
        try
        {
            yield return OpenWaitingDialog();
            if (friend is not null)
                yield return owner.Start(type == BattleMatchingType.FRIEND_ORDER ? Challenge(friend) : Accept(friend));
            if (!IsOver)
                yield return owner.Start(WaitInLobby());
            if (!IsOver)
                yield return owner.Start(Introduce());
            yield return owner.Start(IsOver ? Withdraw() : Prepare());
        }
        finally
        {
            Manager.StopPolling();
            _cancelling?.Dispose();
        }
    }

    Wait OpenWaitingDialog()
    {
        var leader = Common.Inst.Data.MainCharacter?.ID ?? 0;
        MultiPlayUserProfile mine = new(Record.Name, Record.IconURL, leader, Record.AllHighScore);
        MultiPlayUserProfile? theirs = friend is null
            ? null
            : new(friend.Name, friend.IconURL, friend.MainCharacterID, friends.ScoreOf(friend));
        _waiting.Center = new(ButtonName.CenterCancel, Cancel);
        _waiting.Open<BattleMatchingDialog>(PATH, dialog => (_dialog = dialog).Setup(type, mine, theirs));
        return Wait.Until(() => _dialog is not null);
    }

    void Cancel()
    {
        _cancelling ??= new Busy();
        _dialog!.Cancel();
        _waiting.Close();
    }

    IEnumerator<Wait> WaitInLobby()
    {
        var entry = type switch
        {
            BattleMatchingType.FRIEND_ORDER => EntryType.Nominator,
            BattleMatchingType.FRIEND_ACCEPT => EntryType.Nominee,
            _ => EntryType.Random,
        };
        yield return owner.Start(Manager.Entry(entry, Record.AllHighScore, friend?.UserID ?? 0));
        yield return Wait.Until(() =>
            IsOver || Progress is MultiPlayProgress.Matched or MultiPlayProgress.Cancel or MultiPlayProgress.Timeout
        );
        NoteLobbyFailure();
    }

    void NoteLobbyFailure() =>
        _failure = Progress switch
        {
            MultiPlayProgress.Cancel => ConnectionFailed,
            MultiPlayProgress.Timeout => NobodyFound,
            _ => null,
        };

    /// <summary>The player can't cancel once the rival is shown; the rival, who may be a moment behind, still can.</summary>
    IEnumerator<Wait> Introduce()
    {
        MultiPlayUserProfile? stranger = null;
        if (friend is null)
            yield return owner.Start(
                Manager.GetOpponentUserInfo((leader, score) => stranger = new("", "", leader, score))
            );
        if (IsOver)
            yield break;
        _waiting.Set(HomeManager.Inst!.FooterController.ButtonCenter, entry: null);
        yield return owner.Start(_dialog!.Matched(stranger));
        ClearWayToBattle(isClear: true);
        yield return Wait.RealSeconds(IntroductionSeconds);
        NoteLobbyFailure();
    }

    /// <summary>Sends the dialogs below away, which would flash up between this one and the battle, or has them back.</summary>
    void ClearWayToBattle(bool isClear)
    {
        foreach (var below in HomeManager.Inst!.OpenDialogs.Where(dialog => dialog != _waiting))
            below.Dialog.OrNone()?.StepAside(isClear);
    }

    IEnumerator<Wait> Prepare()
    {
        yield return owner.Start(Manager.Prepare());
        yield return _waiting.Close();
        HasFoundBattle = true;
    }

    IEnumerator<Wait> Withdraw()
    {
        ClearWayToBattle(isClear: false);
        yield return owner.Start(Manager.Cancel(result => friends.SetData(result ?? new DBResult([]))));
        if (_cancelling is not null)
            yield break;
        _dialog!.Cancel();
        yield return Prompt.Tell(_failure!);
        yield return _waiting.Close();
    }
}
