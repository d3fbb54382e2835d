namespace Lumo;

/// <summary>The link to the rival during a versus play. Until there is one, such a play ends as if it had broken.</summary>
public sealed class PuzzleMultiPlayController : Component
{
    /// <summary>As a game time, stands for whatever the play's clock shows.</summary>
    public const float CLOCK_TIME = float.MinValue;

    public MultiPlayGameData GameData { get; } = new();
    public string? TextMessage { get; set; }
    public bool IsReceivedStart { get; private set; }
    public bool IsReceivedEnd { get; private set; }
    public bool IsGameOver { get; private set; }
    public bool IsReceivedGameOver { get; private set; }
    public bool IsPinch { get; private set; }
    public bool IsError { get; private set; }

    /// <summary>The player has closed the message that tells of the error.</summary>
    public bool IsErrorClosed { get; private set; }

    public IEnumerator<Wait> Init(
        MultiPlayLobbyData lobbyData,
        PiecePlaceKey[] placeKeyArray,
        PuzzleResourceAdapter resourceAdapter
    )
    {
        AbortAsError();
        return NotBuilt.Steps();
    }

    public IEnumerator<Wait> Release() => NotBuilt.Steps();

    /// <summary>Reports the play, and fills in how it has ended.</summary>
    public IEnumerator<Wait> ReportBattle(BattleEndData endData) => NotBuilt.Steps();

    public void SendGameData(int attackPoint, int jammerPoint, float gameTime) => NotBuilt.Warn();

    public void CancelUnconsumedPoint(int count) => NotBuilt.Warn();

    public void SendGameOver() => NotBuilt.Warn();

    public void SetAutoSync() => NotBuilt.Warn();

    public void AbortAsError()
    {
        (IsError, IsErrorClosed) = (true, true);
        PuzzleManager.Inst.Abort();
    }

    // These two come in every step, too often for a warning each.
    public void SetMineUpdate() { }

    public void SyncMiniPiece(PiecePlaceKey placeKey, PieceController piece) { }
}
