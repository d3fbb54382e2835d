namespace Lumo;

// Finding and counting pieces, for scripts, hints and shields.
public sealed partial class PuzzleManager
{
    public enum TargetPieceType
    {
        /// <summary>Plain pieces.</summary>
        FREE = 0,
        BOMB = 1,
        ALL = 2,

        /// <summary>Plain pieces with too few of their kind around them for a union.</summary>
        ALONE = 3,

        /// <summary>One piece of each group that is large enough for a union.</summary>
        UNION_CORE = 4,

        /// <summary>Pieces that wait above the board.</summary>
        OUTSIDE = 5,
        EXTRA_ITEM = 6,
        BOMB_GROUP_TRIGGER = 7,
    }

    /// <summary>The places of the pieces of a type, in the board's order.</summary>
    /// <param name="count">At most so many, chosen by lot; 0 takes all.</param>
    /// <param name="pieceNumberList">If given, only pieces of these kinds.</param>
    /// <param name="filterKeyList">If given, only these places.</param>
    public List<PiecePlaceKey> DrawLotsPieceList(
        TargetPieceType type,
        int count,
        IReadOnlyCollection<int>? pieceNumberList = null,
        IReadOnlyCollection<PiecePlaceKey>? filterKeyList = null
    )
    {
        var (taken, counted) = (new List<PiecePlaceKey>(), new HashSet<PiecePlaceKey>());
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is not { } piece || filterKeyList?.Contains(place) == false)
                continue;
            if (pieceNumberList?.Contains(piece.Profile.Number) != false && IsTarget(type, place, piece, counted))
                taken.Add(place);
        }
        if (count > 0)
            KeepByLot(taken, count);
        return taken;
    }

    /// <summary>Adds to a count the other plain pieces of the same kind that are connected to a piece.</summary>
    /// <param name="checkedKey">Places that don't count again; it gains those of the group.</param>
    public int CountSamePiece(
        int count,
        PiecePlaceKey placeKey,
        PieceController piece,
        HashSet<PiecePlaceKey> checkedKey
    )
    {
        if (!piece.CanDrawLotsAsNatural)
            return count;
        checkedKey.Add(placeKey);
        foreach (var direction in PiecePlaceKey.Directions)
        {
            var place = placeKey + direction;
            if (FindPiece(place) is not { CanDrawLotsAsNatural: true } other || checkedKey.Contains(place))
                continue;
            if (other.Profile.Number == piece.Profile.Number)
                count = CountSamePiece(count + 1, place, other, checkedKey);
        }
        return count;
    }

    public int CountShieldPiece() => CountPieces(static piece => piece.IsShield);

    public int CountEventPiece() =>
        CountPieces(static piece => piece.Profile.IsEvent && !piece.IsLinked && !piece.IsSparked && !piece.IsDestroyed);

    /// <summary>The pieces that get the next shields: the lowest rows first, and by lot within a row.</summary>
    public List<PieceController> GetShieldTargetPieceList(int count)
    {
        var (targets, area) = (new List<PieceController>(), PiecePlaceKey.VALID_AREA);
        for (var y = area.Bottom; y <= area.Top && targets.Count < count; y += 2)
        {
            var row = new List<PieceController>();
            for (var x = area.Left; x <= area.Right; x++)
            {
                // A row zigzags: each column has its place in one of two half rows.
                if ((FindPiece(new(x, y)) ?? FindPiece(new(x, y + 1))) is { CanShield: true } piece)
                    row.Add(piece);
            }
            KeepByLot(row, count - targets.Count);
            targets.AddRange(row);
        }
        return targets;
    }

    bool IsTarget(TargetPieceType type, PiecePlaceKey place, PieceController piece, HashSet<PiecePlaceKey> counted)
    {
        if (!PiecePlaceKey.CheckValid(place))
            return type == TargetPieceType.OUTSIDE && piece.CanDrawLotsAsAll;
        return type switch
        {
            TargetPieceType.FREE => piece.CanDrawLotsAsNatural,
            TargetPieceType.BOMB => piece.CanDrawLotsAsBomb,
            TargetPieceType.ALL => piece.CanDrawLotsAsAll,
            TargetPieceType.ALONE => piece.CanDrawLotsAsNatural && !CanUnite(checkedKey: []),
            TargetPieceType.UNION_CORE => piece.CanDrawLotsAsNatural && !counted.Contains(place) && CanUnite(counted),
            TargetPieceType.EXTRA_ITEM => piece.CanTap && piece.Profile.IsExtraItem,
            TargetPieceType.BOMB_GROUP_TRIGGER => piece.CanTap && piece.Status.IsBombGroupTrigger,
            _ => false,
        };

        bool CanUnite(HashSet<PiecePlaceKey> checkedKey) =>
            CountSamePiece(0, place, piece, checkedKey) >= Settings.PieceUnionCount;
    }

    int CountPieces(Func<PieceController, bool> counts)
    {
        var count = 0;
        foreach (var place in _placeKeyArray)
        {
            if (FindPiece(place) is { } piece && counts(piece))
                count++;
        }
        return count;
    }

    static void KeepByLot<T>(List<T> candidates, int count)
    {
        while (candidates.Count > count)
            candidates.RemoveAt(Luck.Rules.Next(candidates.Count));
    }
}
