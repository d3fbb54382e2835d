using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What a step of an event gives: a certain thing, a piece of the turn's set, or the turn's guest.</summary>
public sealed class EventPrize
{
    public Reward? Thing { get; init; }

    /// <summary>The slot of the piece.</summary>
    [Range(2, 8)]
    public int? Piece { get; init; }

    public bool Guest { get; init; }

    public bool NamesOneThing() => (Thing is not null).AsFlag() + Piece.HasValue.AsFlag() + Guest.AsFlag() == 1;

    public Reward In(EventTurn turn) =>
        Thing ?? (Piece is { } slot ? Reward.Furniture(turn.PieceFor(slot)) : Reward.Character(turn.Guest));
}
