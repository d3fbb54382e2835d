namespace Server.Features;

/// <summary>What the client says of a battle at its end. The five slots are the board's kinds.</summary>
public sealed record BattleReport(
    [Posted("CHARACTER_UNION{0}", BoardCast.Size)] int[] Unions,
    [Posted("CHARACTER_SPARK{0}", BoardCast.Size)] int[] Sparks,
    int BombExplodeCount,
    int ChainCount,
    int ComboCount,
    bool IsWin,
    int SendShieldCount
)
{
    /// <summary>Refuses figures that no play can have produced.</summary>
    public void RefuseIfAbsurd()
    {
        if (Unions.Concat(Sparks).Append(ChainCount).Append(ComboCount).Max() > PlayReport.MaxCount)
            throw CommandFailure.BadKey("COUNT", "is more than a play can bring");
    }

    /// <summary>A battle adds to the missions that count over all plays.</summary>
    public void TellCounters(Call call)
    {
        call.Report(Condition.UnionTotal, Unions.Sum());
        call.Report(Condition.SparkTotal, Sparks.Sum());
        call.Report(Condition.ChainTotal, ChainCount);
        call.Report(Condition.ComboTotal, ComboCount);
        call.Counter<MissionCounter>().TellLater();
    }
}
