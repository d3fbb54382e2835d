namespace Server.Features;

/// <summary>How the amounts that commands report add up to the progress towards a goal.</summary>
public static class Conditions
{
    /// <summary>These keep the best of all plays, the others add up.</summary>
    static readonly HashSet<Condition> Bests =
    [
        Condition.ScoreOnce,
        Condition.ExpOnce,
        Condition.UseItemOnce,
        Condition.FeverOnce,
        Condition.UnionOnce,
        Condition.ChainOnce,
        Condition.ComboOnce,
        Condition.UseSkillOnce,
        Condition.GetCoinOnce,
        Condition.MaxUnionOnce,
        Condition.SparkOnce,
        Condition.MaxChainOnce,
        Condition.MaxComboOnce,
    ];

    public static bool IsTutorialStep(this Condition what) =>
        what is >= Condition.TutorialStep10 and <= Condition.TutorialStep70;

    /// <summary>Whether the client has no name for it, and so no words for the progress of a mission that counts it.</summary>
    public static bool IsServersOwn(this Condition what) => what >= Condition.LevelCapReleased;

    public static bool KeepsBest(this Condition what) => Bests.Contains(what);

    public static long Advance(this Condition what, long progress, long amount) =>
        what.KeepsBest() ? Math.Max(progress, amount) : progress + amount;
}
