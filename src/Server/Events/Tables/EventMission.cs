using System.ComponentModel.DataAnnotations;
using System.Globalization;

namespace Server.Features;

/// <summary>A goal of an event. It has no reward of its own.</summary>
public sealed class EventMission
{
    public required Condition Condition { get; init; }

    [Range(1, 1_000_000_000)]
    public required int Goal { get; init; }

    /// <summary>One line; {0} is the goal. Totals need it: above the board they name what is left.</summary>
    public required string Wording { get; init; }

    public string Detail => Word(Goal);

    /// <summary>Progress as the client may see it of an open mission, even if the goal was lowered meanwhile.</summary>
    public long Open(long progress) => Math.Min(progress, Goal - 1);

    /// <summary>As it stands above the board: what a play has to bring, which stays true until its end.</summary>
    public string Describe(long progress) => Condition.KeepsBest() ? Detail : Word(Goal - Open(progress));

    public Reply AsReply() =>
        new()
        {
            ["CONDITIONS_TYPE"] = (int)Condition,
            ["CLEAR_VALUE"] = Goal,
            ["NEED_CHARACTER_ID"] = 0,
            ["DETAIL"] = Detail,
        };

    string Word(long amount) =>
        Wording.Replace("{0}", amount.ToString("N0", CultureInfo.InvariantCulture), StringComparison.Ordinal);
}
