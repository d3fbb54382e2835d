using static Lumo.DialogManager;
using static Lumo.PlayendKpiData;

namespace Lumo;

/// <summary>Tells who has won a versus play, and offers the challenger of a friend a rematch.</summary>
public sealed class BattleResultDialog : BaseDialog
{
    public const string PATH = "Dialogs/BattleResultDialog";

    // Seconds from the verdict to the player's words, and from those to the rival's.
    const float VerdictSeconds = 0.9f;
    const float ReplySeconds = 0.1f;

    static readonly Dictionary<L_PWIN_CODE, Outcome> Outcomes = new()
    {
        [L_PWIN_CODE.WIN] = new("win", "se_battle_win", Player: "やったー!", Opponent: "まいった〜"),
        [L_PWIN_CODE.LOSE] = new("lose", "se_battle_lose", Player: "くやしい〜", Opponent: "えっへん!"),
        [L_PWIN_CODE.DRAW] = new("draw", "se_battle_draw", Player: "おしい!", Opponent: "やるね!"),
    };

    SceneObject? _targetEffect;

    public BattleUserInfo PlayerInfo { get; set; } = null!;
    public BattleUserInfo OpponentInfo { get; set; } = null!;
    public SceneObject ButtonRematch { get; set; } = null!;
    public SceneObject EffectWin { get; set; } = null!;
    public SceneObject EffectLose { get; set; } = null!;
    public SceneObject EffectDraw { get; set; } = null!;
    public SceneObject PlayerBalloon { get; set; } = null!;
    public SceneObject OpponentBalloon { get; set; } = null!;

    /// <summary>Lets the two leaders take the verdict.</summary>
    public Animator Stage { get; set; } = null!;

    public void Setup(BattleEndData endData)
    {
        Show(PlayerInfo, endData.Player);
        Show(OpponentInfo, endData.Opponent);
        (var result, _targetEffect) =
            !endData.Player.IsGiveUp ? (L_PWIN_CODE.WIN, EffectWin)
            : endData.Opponent.IsGiveUp ? (L_PWIN_CODE.DRAW, EffectDraw)
            : (L_PWIN_CODE.LOSE, EffectLose);
        SendKpiDataAfterBattle(result, endData);
        ButtonRematch.Active = endData.IsNominator;
        Start(Announce(Outcomes[result]));
    }

    public void OnButtonRematch() => Answer(InputType.BATTLE_RESULT_REMATCH);

    public void OnButtonReturn() => Answer(InputType.BATTLE_RESULT_RETURN);

    public override IEnumerator<Wait> Close(CloseType closeType)
    {
        StopAll();
        _targetEffect?.Hide();
        return base.Close(closeType);
    }

    static void Show(BattleUserInfo card, BattleEndData.UserInfoData who) =>
        card.Setup(who.Name, who.IconURL, who.MainCharacterID, who.ShieldPercent, isResult: true);

    static void SendKpiDataAfterBattle(L_PWIN_CODE playResult, BattleEndData endData)
    {
        var record = new PlayendKpiData();
        record.SetDataForPVP(playResult, endData);
        record.Send();
    }

    static void Say(SceneObject balloon, string words)
    {
        balloon.GetInChildren<Label>()!.Text = words;
        balloon.Show();
    }

    IEnumerator<Wait> Announce(Outcome outcome)
    {
        var sound = SoundManager.Inst.PreloadForScene(outcome.Sound);
        yield return Wait.Frame;
        yield return new WaitForAnimation(_animator);
        yield return sound;
        _targetEffect!.Show();
        Stage.SetTrigger(outcome.Trigger);
        SoundManager.Inst.PlaySE(outcome.Sound);
        yield return Wait.RealSeconds(VerdictSeconds);
        Say(PlayerBalloon, outcome.Player);
        yield return Wait.RealSeconds(ReplySeconds);
        Say(OpponentBalloon, outcome.Opponent);
    }

    /// <summary>How a verdict is shown, and what the two sides say to it.</summary>
    sealed record Outcome(string Trigger, string Sound, string Player, string Opponent);
}
