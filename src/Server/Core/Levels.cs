using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The curves of growth: each list holds the experience with which a level begins, from level 1.</summary>
public sealed class Levels
{
    [MinLength(2)]
    public required int[] Player { get; init; }

    [MinLength(2)]
    public required int[] Character { get; init; }

    [MinLength(2)]
    public required int[] Skill { get; init; }

    [MinLength(2)]
    public required int[] Intimacy { get; init; }

    /// <summary>The level caps of a character, lowest first. The last one can't be released.</summary>
    [MinLength(1)]
    public required LevelCap[] Caps { get; init; }

    [Range(1, 10_000)]
    public required int ExpPerSkillTicket { get; init; }

    /// <summary>The level that an amount of experience reaches.</summary>
    public static int Reached(int[] curve, long exp)
    {
        var level = 1;
        while (level < curve.Length && curve[level] <= exp)
            level++;
        return level;
    }

    /// <summary>The experience with which a level begins; beyond the curve's end, that of the last level.</summary>
    public static int StartOf(int[] curve, int level) => curve[Math.Min(level, curve.Length) - 1];

    /// <summary>The progress from the reached level to the next, from 0 to 1; 0 at the last level.</summary>
    public static float Progress(int[] curve, long exp)
    {
        var level = Reached(curve, exp);
        return level == curve.Length ? 0 : (float)(exp - curve[level - 1]) / (curve[level] - curve[level - 1]);
    }
}
