using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The boss event: its keys, its stages and its fights.</summary>
public sealed class BossTable
{
    public required int Character { get; init; }

    [Length(3, 3)]
    public required BossKey[] Keys { get; init; }

    /// <summary>The most keys that lie on the board at once.</summary>
    [Range(1, 9)]
    public required int KeysOnBoard { get; init; }

    /// <summary>The most keys of one kind that a play can bring.</summary>
    [Range(1, 99)]
    public required int KeysPerPlay { get; init; }

    /// <summary>What the offer of more time says while a key is on the board.</summary>
    public required string Cheer { get; init; }

    /// <summary>What the offer of more time says in a fight.</summary>
    public required string FightCheer { get; init; }

    /// <summary>The same after so much score that any other play would be a record.</summary>
    public required string StrongFightCheer { get; init; }

    [Range(1, 99)]
    public required int PlaysPerStone { get; init; }

    /// <summary>How many simulated friends send a power stone each day.</summary>
    [Range(0, 9)]
    public required int SendersPerDay { get; init; }

    /// <summary>How much of the leader's points strengthens the attacks in a fight, in per cent.</summary>
    [Range(0, 100)]
    public required int LeaderShare { get; init; }

    /// <summary>What chains leave in a fight.</summary>
    public required BoardItem[] Items { get; init; }

    [MinLength(1)]
    public required BossStage[] Stages { get; init; }

    public BossStage StageOf(EventStanding standing) => Stages[Math.Clamp(standing.Level, 1, Stages.Length) - 1];
}
