namespace Lumo;

// What a play against another player adds: a common start, a mirror of the board, and a common end.
public sealed partial class PuzzleManager
{
    const string Synchronising = "対戦者と同期中・・・";

    // The start: seconds between two looks at the link, and how many the rival gets to arrive.
    const float PollSeconds = 0.05f;
    const int MaxPolls = 1000;

    // Both sides count up to the start; the one behind catches up.
    const float CountFrom = 1;
    const float CountTo = 5;

    /// <summary>What the leader's score makes of each attack point in a versus or boss play.</summary>
    public float AttackStrength => DataAdapter.Piece.Main.Score / 50f + 0.5f;

    /// <summary>Waits until both players are ready. Other plays needn't wait.</summary>
    public IEnumerator<Wait> WaitForReady()
    {
        if (!IsMultiPlay || MultiPlay.IsError)
            yield break;
        MultiPlay.TextMessage = Synchronising;
        MultiPlay.SendGameData(0, 0, gameTime: 0.5f);
        for (var poll = 0; poll < MaxPolls && !MultiPlay.IsError && !HasRivalArrived(); poll++)
            yield return Wait.Seconds(PollSeconds);
        if (!MultiPlay.IsReceivedStart)
        {
            MultiPlay.AbortAsError();
            yield break;
        }
        yield return Start(CountUpTogether());
        MultiPlay.SetAutoSync();
        MultiPlay.TextMessage = "対戦がはじまるよ！";
        yield return WaitWhileLinked(3);
        if (MultiPlay.IsError)
            yield break;
        MultiPlay.SendGameData(0, 0, PuzzleMultiPlayController.ClockTime);
        MultiPlay.TextMessage = null;
        yield return WaitWhileLinked(1);
    }

    /// <summary>Exchanges the game-over with the rival and lets go of the link. Other plays needn't wait.</summary>
    public IEnumerator<Wait> WaitForGameOver()
    {
        if (!IsMultiPlay)
            yield break;
        if (!MultiPlay.IsError)
            yield return Start(ExchangeGameOver());
        yield return Wait.While(() => MultiPlay.IsError && !MultiPlay.IsErrorClosed);
        MultiPlay.TextMessage = null;
        MultiPlay.Release();
    }

    bool HasRivalArrived() => MultiPlay.IsReceivedStart || MultiPlay.GameData.Opponent.GameTime != 0;

    IEnumerator<Wait> CountUpTogether()
    {
        var (mine, rival) = (MultiPlay.GameData.Mine, MultiPlay.GameData.Opponent);
        var nextSend = 0f;
        mine.GameTime = CountFrom;
        while (mine.GameTime < CountTo && !MultiPlay.IsError)
        {
            if (rival.GameTime > mine.GameTime)
            {
                mine.GameTime = rival.GameTime;
                nextSend = mine.GameTime + 0.2f;
            }
            else if (mine.GameTime >= nextSend)
            {
                MultiPlay.SendGameData(0, 0, mine.GameTime);
                nextSend = mine.GameTime + 0.5f;
            }
            // By the clock, since at a low frame rate each look comes late.
            var lookedAt = Time.Now;
            yield return Wait.Seconds(PollSeconds);
            mine.GameTime += (float)(Time.Now - lookedAt);
        }
    }

    IEnumerator<Wait> ExchangeGameOver()
    {
        MultiPlay.TextMessage = Synchronising;
        yield return WaitWhileLinked(1);
        if (MultiPlay.IsError)
            yield break;
        MultiPlay.SendGameOver();
        yield return WaitWhileLinked(7);
        yield return Wait.Until(() => MultiPlay.IsError || MultiPlay.IsReceivedEnd);
        if (!MultiPlay.IsError && !(MultiPlay.IsGameOver && MultiPlay.IsReceivedGameOver))
            MultiPlay.AbortAsError();
    }

    Wait WaitWhileLinked(float seconds)
    {
        var time = Wait.Seconds(seconds);
        return Wait.Until(() => time.IsOver || MultiPlay.IsError);
    }

    void MirrorBoard()
    {
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is { } piece)
                MultiPlay.SyncMiniPiece(place, piece);
        }
    }
}
