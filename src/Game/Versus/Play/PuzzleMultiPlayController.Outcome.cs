using static Lumo.MultiPlayGameData;

namespace Lumo;

// What is seen of the outcome while the two sides settle the end.
public sealed partial class PuzzleMultiPlayController
{
    const string CollapseSound = "se_battle_collapse";
    const string VerdictSound = AppDefine.SE.MISSION_CLEAR;

    /// <summary>Seconds in which the leaders come back.</summary>
    const float ReturnTime = 0.8f;

    /// <summary>Seconds from one wave of joy to the next.</summary>
    const float WaveTime = 1;

    /// <summary>The columns that a wave runs through: half of them lie beyond the board, and give it a rest.</summary>
    const int WaveColumns = 14;

    static IEnumerable<PieceController> OwnPieces => Play.PlaceKeys.Select(Play.FindPiece).OfType<PieceController>();

    public void ShowOutcome()
    {
        RainSign.Hide();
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
        Routine? joy = null;
        yield return Wait.Seconds(ReturnTime);
        if (!side.IsGiveUp)
        {
            leader.Triumph();
            joy = isMine ? Start(Rejoice()) : null;
        }
        yield return Wait.Until(() => side.IsGiveUp);
        Stop(joy);
        SoundManager.Inst.PlaySE(CollapseSound);
        map.FallApart();
        if (isMine)
            Start(Rubble.Tumble(OwnPieces.Select(static piece => piece.Place), width: 1));
        yield return Start(leader.FallOver());
    }

    /// <summary>The creatures on the board jump for joy, in waves from the left to the right.</summary>
    IEnumerator<Wait> Rejoice()
    {
        for (var column = 0; ; column = (column + 1) % WaveColumns)
        {
            Play.HopColumn(column);
            yield return Wait.Seconds(WaveTime / WaveColumns);
        }
    }
}
