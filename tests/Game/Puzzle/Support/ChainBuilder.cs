using System.Numerics;
using static Lumo.PuzzleManager;

namespace Game.Tests;

/// <summary>Makes bombs where they lengthen a chain, takes items, and sets a chain off when nothing is left to unite.</summary>
public sealed class ChainBuilder(Strength strength, int seed) : Bot(strength.TapsPerSecond, seed)
{
    protected override Vector2? Choose()
    {
        if (Random.NextSingle() < strength.Slips)
            return Anywhere();
        if ((AnyOf(TargetPieceType.EXTRA_ITEM) ?? ChooseUnion()) is { } place)
            return TestPlay.PointOf(place);
        if (!TestPlay.IsAtRest)
            return null;
        return AnyOf(TargetPieceType.BOMB) is { } bomb ? TestPlay.PointOf(bomb) : RefreshButton();
    }

    PiecePlaceKey? AnyOf(TargetPieceType type) =>
        Play.DrawLotsPieceList(type, 0)
            .FindAll(place => Play.FindPiece(place) is { IsMoving: false, Profile.IsEvent: false })
            is { Count: > 0 } places
            ? places[Random.Next(places.Count)]
            : null;

    PiecePlaceKey? ChooseUnion()
    {
        var moves = new List<(PiecePlaceKey Core, HashSet<PiecePlaceKey> Group)>();
        foreach (var first in Play.DrawLotsPieceList(TargetPieceType.UNION_CORE, 0))
        {
            var group = new HashSet<PiecePlaceKey>();
            Play.CountSamePiece(0, first, Play.FindPiece(first)!, group);
            moves.AddRange(group.Where(place => !Play.FindPiece(place)!.IsMoving).Select(place => (place, group)));
        }
        if (moves.Count == 0)
            return null;
        return Random.NextSingle() < strength.Care
            ? moves.MaxBy(move => Worth(move.Core, move.Group)).Core
            : moves[Random.Next(moves.Count)].Core;
    }

    /// <summary>Above all the length of the new bomb's chain once the pieces have fallen; then whether it will hit an event's piece, and how snugly and low it lies.</summary>
    static float Worth(PiecePlaceKey core, HashSet<PiecePlaceKey> group)
    {
        PiecePlaceKey Fallen(PiecePlaceKey place) =>
            place with
            {
                Y = place.Y - 2 * group.Count(gone => gone != core && gone.X == place.X && gone.Y < place.Y),
            };

        var bombs = TestPlay
            .Places.Where(p => Play.FindPiece(p) is { CanDrawLotsAsBomb: true })
            .Select(Fallen)
            .ToHashSet();
        var landing = Fallen(core);
        var neighbours = landing.AroundKeys.Count(bombs.Contains);
        List<PiecePlaceKey> chain = [landing];
        for (var i = 0; i < chain.Count; i++)
            chain.AddRange(chain[i].AroundKeys.Where(bombs.Remove).ToList());
        var hits = landing.AroundKeys.Count(static place => Play.FindPiece(place) is { Profile.IsEvent: true });
        return chain.Count + hits * 1.5f + neighbours * 0.2f - landing.Y * 0.02f;
    }
}
