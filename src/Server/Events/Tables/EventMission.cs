using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A goal of an event. It has no reward of its own.</summary>
public sealed class EventMission
{
    public required Condition Condition { get; init; }

    [Range(1, 1_000_000_000)]
    public required int Goal { get; init; }

    /// <summary>One line.</summary>
    public required string Detail { get; init; }

    /// <summary>Progress as the client may see it of an open mission, even if the goal was lowered meanwhile.</summary>
    public long Open(long progress) => Math.Min(progress, Goal - 1);

    /// <summary>
    /// As it stands above the board. The line stays as it is during a play, so it names what that begins with: what is left
    /// of anything but plays would soon be wrong.
    /// </summary>
    public string Describe(long progress) =>
        progress == 0 || Condition.KeepsBest() ? Detail
        : Condition == Condition.PlayTotal ? $"{Detail} (あと {Goal - Open(progress):N0})"
        : $"{Detail} ({Open(progress):N0}から スタート)";

    public Reply AsReply() =>
        new()
        {
            ["CONDITIONS_TYPE"] = (int)Condition,
            ["CLEAR_VALUE"] = Goal,
            ["NEED_CHARACTER_ID"] = 0,
            ["DETAIL"] = Detail,
        };
}
