using static Lumo.MultiPlayManager;

namespace Lumo;

/// <summary>Shows the player while a rival is looked for, and both when one is found.</summary>
public sealed class BattleMatchingDialog : BaseDialog
{
    public const string PATH = "Dialogs/BattleMatchingDialog";

    const string MatchSound = "se_battle_match";
    const float TextSeconds = 0.5f;

    /// <summary>The dots that don't show yet are there unseen, so that the headline keeps its place.</summary>
    static readonly string[] Dots = ["・<color=#00000000>・・</color>", "・・<color=#00000000>・</color>", "・・・"];

    static readonly Dictionary<BattleMatchingType, (string Trigger, string Headline, string Comment)> Waits = new()
    {
        [BattleMatchingType.GLOBAL] = ("global", "対戦募集中", "対戦者を募集しています\nすこしまっててね"),
        [BattleMatchingType.FRIEND_ORDER] = ("friendOrder", "対戦依頼中", "対戦者に呼びかけ中です\nすこしまっててね"),
        [BattleMatchingType.FRIEND_ACCEPT] = ("friendAccept", "対戦準備中", "対戦の準備をしています\nすこしまっててね"),
    };

    bool _isWaiting;

    public enum BattleMatchingType
    {
        /// <summary>The player challenges a friend.</summary>
        FRIEND_ORDER = 0,
        FRIEND_ACCEPT = 1,
        GLOBAL = 2,
    }

    public Animator AnimatorMatching { get; set; } = null!;
    public Label TextMessage { get; set; } = null!;
    public Label TextComment { get; set; } = null!;
    public BattleUserInfo PlayerInfo { get; set; } = null!;
    public BattleUserInfo OpponentInfo { get; set; } = null!;

    static MultiPlayManager Manager => Common.Inst.MultiPlayManager;

    /// <param name="opponentProfile">None in a search for anybody.</param>
    public void Setup(
        BattleMatchingType type,
        MultiPlayUserProfile playerProfile,
        MultiPlayUserProfile? opponentProfile
    )
    {
        SoundManager.Inst.PreloadForScene(MatchSound);
        Show(PlayerInfo, Manager.MineUserProfile = playerProfile);
        if (opponentProfile is not null)
            Show(OpponentInfo, Manager.OpponentUserProfile = opponentProfile);
        var (trigger, headline, comment) = Waits[type];
        AnimatorMatching.SetTrigger(trigger);
        (TextComment.Text, _isWaiting) = (comment, true);
        Start(UpdateWaitingMessage(headline));
    }

    /// <param name="opponentProfile">Who was found; none for the friend who is shown already.</param>
    public IEnumerator<Wait> Matched(MultiPlayUserProfile? opponentProfile)
    {
        _isWaiting = false;
        if (opponentProfile is not null)
            Show(OpponentInfo, Manager.OpponentUserProfile = opponentProfile);
        TextMessage.Text = opponentProfile is null ? "対戦がマッチングされました" : "対戦者が見つかりました";
        TextComment.Text = "";
        AnimatorMatching.SetTrigger("matched");
        SoundManager.Inst.PlaySE(MatchSound);
        yield return Wait.Frame;
    }

    /// <summary>Lets the headline stand still.</summary>
    public void Cancel() => _isWaiting = false;

    static void Show(BattleUserInfo card, MultiPlayUserProfile who) =>
        card.Setup(who.Name, who.IconURL, who.MainCharacterID, who.AllHighScore, isResult: false);

    IEnumerator<Wait> UpdateWaitingMessage(string headline)
    {
        for (var turn = 0; _isWaiting; turn++)
        {
            TextMessage.Text = headline + Dots[turn % Dots.Length];
            yield return Wait.RealSeconds(TextSeconds);
        }
    }
}
