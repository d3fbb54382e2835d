using static Lumo.MultiPlayGameData;

namespace Lumo;

// What is seen of the outcome while the two sides settle the end.
public sealed partial class PuzzleMultiPlayController
{
    const string CollapseSound = "se_battle_collapse";
    const string VerdictSound = AppDefine.SE.MISSION_CLEAR;

    /// <summary>Seconds in which the leaders come back.</summary>
    const float ReturnTime = 0.8f;

    static IEnumerable<PieceController> OwnPieces => Play.PlaceKeys.Select(Play.FindPiece).OfType<PieceController>();

    public void ShowOutcome()
    {
        Leaders.Return();
        Start(CallVerdict());
        Start(ShowOutcome(GameData.Mine, Leaders.Mine, MineMiniMap));
        Start(ShowOutcome(GameData.Opponent, Leaders.Opponent, OpponentMiniMap));
    }

    /// <summary>The verdict is certain once both sides have told how they ended, long before the report.</summary>
    IEnumerator<Wait> CallVerdict()
    {
        yield return Wait.Until(() => IsReceivedGameOver);
        var (mine, rival) = (GameData.Mine, GameData.Opponent);
        ObjectFinish.Need("Over").Hide();
        ObjectFinish
            .Need(
                !mine.IsGiveUp ? "Win"
                : rival.IsGiveUp ? "Draw"
                : "Lose"
            )
            .Show();
        if (!mine.IsGiveUp)
            SoundManager.Inst.PlaySE(VerdictSound);
    }

    /// <summary>
    /// A winner triumphs, and a beaten side's board falls apart. Who seems to have won may still be beaten: that a rival
    /// has given up in the same moment is heard a little later.
    /// </summary>
    IEnumerator<Wait> ShowOutcome(MultiPlayGameUserData side, BattleLeader leader, PuzzleMiniMapController map)
    {
        var isMine = side == GameData.Mine;
        yield return Wait.Seconds(ReturnTime);
        if (!side.IsGiveUp)
            leader.Triumph();
        yield return Wait.Until(() => side.IsGiveUp);
        SoundManager.Inst.PlaySE(CollapseSound);
        map.FallApart();
        if (isMine)
            Start(Rubble.Tumble(OwnPieces.Select(static piece => piece.Place), width: 1));
        yield return Start(leader.FallOver());
    }
}
