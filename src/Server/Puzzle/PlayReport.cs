namespace Server.Features;

/// <summary>What the client says of a play at its end. The five slots are the board's kinds; unused ones are 0.</summary>
/// <param name="Boosts">Only repeats the start, which the server remembers itself.</param>
/// <param name="UserExp">Follows from the score, and is worked out anew.</param>
public sealed record PlayReport(
    PlayMode PlayMode,
    [Posted("BOOST{0}", BoostOffer.Count)] bool[] Boosts,
    long Score,
    long Coin,
    long UserExp,
    [Posted("CHARACTER_ID{0}", BoardCast.Size)] int[] Characters,
    [Posted("EXP{0}", BoardCast.Size)] int[] Exps,
    [Posted("CHARACTER_UNION{0}", BoardCast.Size)] int[] Unions,
    [Posted("CHARACTER_SPARK{0}", BoardCast.Size)] int[] Sparks,
    int BombCount,
    int BombExplodeCount,
    int FeverCount,
    int ChainCount,
    int ComboCount,
    int UseSkillCount,
    int MaxUnionOnce,
    int MaxChain,
    int MaxCombo,
    int[]? EventPieceIdCsv,
    int[]? EventPieceCountCsv,
    int? EventBossDamage
)
{
    // Some twenty times what the best hands reach with every boost.
    const long MaxScore = 500_000_000;
    const int MaxCoins = 100_000;
    internal const int MaxCount = 50_000;

    /// <summary>No union and no chain is larger than the board.</summary>
    internal const int BoardCells = 49;

    /// <summary>Where a developer's figures are cut, so that their bonuses and sums still fit their numbers.</summary>
    const long MaxOfAnything = 100_000_000_000_000;

    /// <summary>Refuses figures that no play can have produced.</summary>
    public void RefuseIfAbsurd()
    {
        int[] counts = [BombCount, BombExplodeCount, FeverCount, ChainCount, ComboCount, UseSkillCount, MaxCombo];
        Limit("SCORE", Score, MaxScore);
        Limit("COIN", Coin, MaxCoins);
        Limit("USER_EXP", UserExp, Payout.ExpOf(Score));
        Limit("MAX_UNION_ONCE", MaxUnionOnce, BoardCells);
        Limit("MAX_CHAIN", MaxChain, BoardCells);
        Limit("EXP", Exps.Max(), MaxCount);
        Limit("COUNT", counts.Concat(Unions).Concat(Sparks).Concat(EventPieceCountCsv ?? []).Max(), MaxCount);
        Limit("EVENT_BOSS_DAMAGE", EventBossDamage ?? 0, MaxCount);
    }

    /// <summary>Refuses a report of something else than the play that was started.</summary>
    public void RefuseUnlessOf(OpenPlay play)
    {
        if (PlayMode != play.Mode)
            throw CommandFailure.BadKey("PLAY_MODE", "is not that of the start");
        var named = Characters.Where(id => id != 0).ToArray();
        if (named.Intersect(play.Kinds).Count() != named.Length)
            throw CommandFailure.BadKey("CHARACTER_ID", "is named twice, or was not on the board");
        if (EventPieceIdCsv?.Length != EventPieceCountCsv?.Length)
            throw CommandFailure.BadKey("EVENT_PIECE_COUNT_CSV", "doesn't match the ids");
    }

    /// <summary>The report with figures that can be calculated with, whatever the debug panel made of them.</summary>
    public PlayReport Bounded() =>
        this with
        {
            Score = Math.Min(Score, MaxOfAnything),
            Coin = Math.Min(Coin, Purse.Max),
        };

    static void Limit(string key, long value, long most)
    {
        if (value > most)
            throw CommandFailure.BadKey(key, "is more than a play can bring");
    }
}
