using System.Numerics;

namespace Lumo;

// Unions: pieces gather into a core, which becomes a bomb.
public sealed partial class PuzzleManager
{
    /// <summary>The unions whose pieces are still on their way, by id.</summary>
    readonly Dictionary<int, PuzzleUnion> _unionDict = [];
    int _unionIDCounter;

    public enum UnionType
    {
        /// <summary>Straight runs from the core in the six directions.</summary>
        LINE = 0,

        /// <summary>Everything that is connected to the core.</summary>
        TREE = 1,

        /// <summary>The core alone, which can't miss.</summary>
        ONE = 2,
    }

    /// <summary>Gathers the pieces of some kinds into the piece at a place. Returns how many set off; 0 for a miss.</summary>
    public int UnionPiece(
        PiecePlaceKey placeKey,
        IReadOnlyCollection<int> pieceNumberList,
        UnionType type,
        bool isActiveSkillCharge
    )
    {
        if (ExpectPiece(placeKey) is not { } core)
            return 0;
        if (!core.CanUnionCore)
        {
            Log.Info("ピースは移動中です。");
            return 0;
        }
        var union = new PuzzleUnion(++_unionIDCounter, core, isActiveSkillCharge);
        try
        {
            var orders = Gather(union, placeKey, pieceNumberList, type);
            if (type != UnionType.ONE && orders.Count < Settings.PieceUnionCount)
            {
                Miss(union);
                return 0;
            }
            BeginUnion(union, core, orders);
            return orders.Count;
        }
        catch
        {
            _unionDict.Remove(union.UnionID);
            union.Cancel();
            throw;
        }
    }

    /// <summary>Starts the piece at a route's first place along it. Only a slide changes where the piece counts as standing.</summary>
    public void MovePiece(ReadOnlySpan<PiecePlaceKey> routeArray, float speed, PieceController.MoveType moveType)
    {
        if (routeArray.Length < 2)
        {
            Log.Info("経路データが不足しています。");
            return;
        }
        var (from, to) = (routeArray[0], routeArray[^1]);
        if (ExpectPiece(from) is not { } piece)
            return;
        Span<Vector3> relays = stackalloc Vector3[routeArray.Length];
        for (var i = 0; i < relays.Length; i++)
            relays[i] = PlaceKey2Pos(routeArray[i]);
        switch (moveType)
        {
            case PieceController.MoveType.UNION:
                piece.Move(relays, speed, moveType, from);
                break;
            case PieceController.MoveType.SLIDE when PieceAt(to) is not null:
                Log.Info("指定された場所にはすでにピースが存在します。");
                break;
            case PieceController.MoveType.SLIDE:
                (PieceAt(from), PieceAt(to)) = (null, piece);
                piece.Move(relays, speed, moveType, to);
                break;
        }
    }

    /// <summary>Finishes a union if all its pieces have arrived.</summary>
    public void CheckUnionFinish(int unionID)
    {
        if (_unionDict.TryGetValue(unionID, out var union) && union.TrySetBomb())
            _unionDict.Remove(unionID);
    }

    /// <summary>Adds to the union every piece that it reaches, and plans their ways to the core.</summary>
    List<PuzzleUnionOrder> Gather(PuzzleUnion union, PiecePlaceKey core, IReadOnlyCollection<int> kinds, UnionType type)
    {
        var root = new PuzzleUnionChain(Parent: null, core);
        var found = type switch
        {
            UnionType.LINE => SearchLines(root, TryJoin),
            UnionType.TREE => SearchTree(root, TryJoin),
            _ => [],
        };
        var speed = Settings.PieceUnionSpeed * FeverBoost;
        return found.ConvertAll(node => new PuzzleUnionOrder(node.RouteToCore(), speed));

        // Joining locks the piece, so no search finds it twice.
        bool TryJoin(PiecePlaceKey place)
        {
            if (FindPiece(place) is not { CanUnionSource: true } piece || !kinds.Contains(piece.Profile.Number))
                return false;
            union.AddPiece(piece);
            return true;
        }
    }

    List<PuzzleUnionChain> SearchLines(PuzzleUnionChain root, Func<PiecePlaceKey, bool> tryJoin)
    {
        var found = new List<PuzzleUnionChain>();
        foreach (var direction in PiecePlaceKey.Directions)
        {
            var node = root;
            for (var length = 0; length < Settings.PieceUnionLength && tryJoin(node.Self + direction); length++)
                found.Add(node = new PuzzleUnionChain(node, node.Self + direction));
        }
        return found;
    }

    /// <summary>Spreads layer by layer, so each piece takes a shortest way. The core's layer counts towards the length.</summary>
    List<PuzzleUnionChain> SearchTree(PuzzleUnionChain root, Func<PiecePlaceKey, bool> tryJoin)
    {
        var found = new List<PuzzleUnionChain>();
        List<PuzzleUnionChain> layer = [root];
        for (var depth = 1; depth < Settings.PieceUnionLength && layer.Count > 0; depth++)
        {
            layer =
            [
                .. from node in layer
                from place in node.Self.AroundKeys
                where tryJoin(place)
                select new PuzzleUnionChain(node, place),
            ];
            found.AddRange(layer);
        }
        return found;
    }

    void BeginUnion(PuzzleUnion union, PieceController core, List<PuzzleUnionOrder> orders)
    {
        union.Ok();
        foreach (var order in orders)
            MovePiece(order.RouteArray, order.Speed, PieceController.MoveType.UNION);
        core.CancelShield();
        Status.MaxUnionPieceCount = Math.Max(Status.MaxUnionPieceCount, orders.Count + 1);
        _unionDict.Add(union.UnionID, union);
        CheckUnionFinish(union.UnionID);
    }

    void Miss(PuzzleUnion union)
    {
        Combo.Miss();
        SoundManager.Inst.PlaySE(AppDefine.SE.PIECE_TOUCH, SoundManager.SEType.BombTouch);
        Status.TapMissCount++;
        union.Cancel();
    }

    void CancelUnions()
    {
        foreach (var union in _unionDict.Values)
            union.Cancel();
        _unionDict.Clear();
    }
}
