using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What sets one round of events apart from the next.</summary>
public sealed class EventTurn
{
    /// <summary>The character who stays over, and who can be won.</summary>
    public required int Guest { get; init; }

    /// <summary>The set of furniture whose pieces the round's events give.</summary>
    public required int Set { get; init; }

    /// <summary>A place in the list of missions, from 0.</summary>
    [Range(0, 999)]
    public int FirstMission { get; init; }

    /// <summary>A piece's number is made of its slot and the last digits of its set.</summary>
    public int PieceFor(int slot) => 50_000 + 1000 * slot + Set % 1000;
}
