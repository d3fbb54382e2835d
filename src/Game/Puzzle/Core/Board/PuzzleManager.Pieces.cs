using System.Numerics;

namespace Lumo;

// Where the pieces stand, and how they come and go.
public sealed partial class PuzzleManager
{
    const int PoolSize = 120;

    /// <summary>How much higher the spawn places lie than their row, which keeps their pieces out of sight.</summary>
    const float SpawnLift = 1;

    /// <summary>How much rarer an event's pieces are drawn where no countdown spaces them.</summary>
    const int UnspacedEventRarity = 60;

    static readonly int MapWidth = PiecePlaceKey.CREATE_AREA.Right + 2;
    static readonly int MapHeight = PiecePlaceKey.CREATE_AREA.Top + 3;

    /// <summary>Every place where a piece can stand, bottom row first. All walks over the board go in this order.</summary>
    readonly PiecePlaceKey[] _placeKeyArray =
    [
        .. from y in Enumerable.Range(0, MapHeight)
        from x in Enumerable.Range(0, MapWidth)
        where PiecePlaceKey.CheckCreate(x, y)
        select new PiecePlaceKey(x, y),
    ];

    readonly PieceController?[,] _pieceMap = new PieceController?[MapWidth, MapHeight];

    /// <summary>The kind that appears at a place as soon as it is empty.</summary>
    readonly PieceProfile?[,] _createMap = new PieceProfile?[MapWidth, MapHeight];
    readonly List<PieceController> _pieceList = [];
    readonly Queue<PieceController> _pieceStandbyQueue = [];

    /// <summary>The template of a piece.</summary>
    public Template Piece { get; set; } = null!;

    /// <summary>Whether empty spawn places get new pieces.</summary>
    public bool IsAutoChargePiece { get; set; }

    public IReadOnlyList<PiecePlaceKey> PlaceKeys => _placeKeyArray;

    float SlideSpeed => Settings.PieceSlideSpeed * FeverBoost;

    float FeverBoost => Fever.IsFever ? Settings.FeverBoostRatio : 1;

    public Vector3 PlaceKey2Pos(PiecePlaceKey placeKey)
    {
        var lift = PiecePlaceKey.CheckValid(placeKey) ? 0 : SpawnLift;
        return Settings.PieceStartPos
            + new Vector3(placeKey.X * Settings.PieceWidth, placeKey.Y * Settings.PieceHeight + lift, 0);
    }

    /// <summary>The piece at a place of the visible board.</summary>
    public PieceController? FindPiece(PiecePlaceKey placeKey) =>
        PiecePlaceKey.CheckValid(placeKey) ? PieceAt(placeKey) : null;

    /// <summary>The piece at a place of the board or at a spawn place.</summary>
    public PieceController? FindCreatePiece(PiecePlaceKey placeKey) =>
        PiecePlaceKey.CheckCreate(placeKey) ? PieceAt(placeKey) : null;

    /// <summary>Puts a piece of the pool at an empty place. Without a kind, one is drawn.</summary>
    public void CreatePiece(PiecePlaceKey placeKey, PieceProfile? profile = null)
    {
        if (_pieceStandbyQueue.Count == 0)
        {
            Log.Info("未使用のピースがありません。");
            return;
        }
        if (PieceAt(placeKey) is not null)
        {
            Log.Info("指定された場所には既にピースが存在します。");
            return;
        }
        profile ??= DataAdapter.Piece.DrawLots();
        var piece = _pieceStandbyQueue.Dequeue();
        piece.Create(profile, placeKey);
        PieceAt(placeKey) = piece;
        if (Fever.IsFever && Luck.Rules.NextSingle() * 100 <= Settings.FreezeBombRatio)
            DirectBombPiece(placeKey, bombLV: 1, isFreeze: true);
    }

    /// <summary>Fills an empty place from the one above it. False if the piece there can't come.</summary>
    public bool ChargePiece(PiecePlaceKey from, PiecePlaceKey to)
    {
        if (PiecePlaceKey.CheckCreate(from))
        {
            if (PieceAt(from) is not { CanCharge: true })
                return false;
            MovePiece([from, to], SlideSpeed, PieceController.MoveType.SLIDE);
        }
        else if (IsAutoChargePiece)
        {
            var kind = DrawEventKind(to) ?? DrawPlainKind();
            CreatePiece(to, kind);
            kind.CreateCountByCharge++;
        }
        return true;
    }

    /// <summary>Reserves a place for a kind. Without a kind, one is drawn.</summary>
    public void SetCreateMap(PiecePlaceKey placeKey, PieceProfile? profile = null)
    {
        if (_createMap[placeKey.X, placeKey.Y] is null)
            _createMap[placeKey.X, placeKey.Y] = profile ?? DataAdapter.Piece.DrawLots();
        else
            Log.Info("指定された場所には既にピースの生成予約が存在します。");
    }

    /// <summary>Takes a piece back into the pool at once.</summary>
    public void DestroyPiece(PiecePlaceKey placeKey)
    {
        if (ExpectPiece(placeKey) is not { } piece)
            return;
        piece.Destroy();
        PieceAt(placeKey) = null;
        _pieceStandbyQueue.Enqueue(piece);
    }

    ref PieceController? PieceAt(PiecePlaceKey place) => ref _pieceMap[place.X, place.Y];

    /// <summary>The piece that an operation needs; the log says so if the place is empty.</summary>
    PieceController? ExpectPiece(PiecePlaceKey place)
    {
        var piece = FindCreatePiece(place);
        if (piece is null)
            Log.Info("指定された場所にピースは存在しません。");
        return piece;
    }

    void BuildPool()
    {
        var shield = Shield is null ? null : Template.Load("Screens/Puzzle/PuzzlePieceShield");
        for (var i = 0; i < PoolSize; i++)
        {
            var piece = Piece.Create(Hierarchy.PiecePool).Need<PieceController>();
            piece.SetSize(Settings.PieceSize);
            piece.Park();
            if (shield is not null)
                piece.AttachShieldSprite(shield.Create());
            _pieceList.Add(piece);
            _pieceStandbyQueue.Enqueue(piece);
        }
    }

    void Refill(PiecePlaceKey place)
    {
        if (_createMap[place.X, place.Y] is { } reserved)
        {
            CreatePiece(place, reserved);
            _createMap[place.X, place.Y] = null;
        }
        else if (!IsSkillPause)
        {
            ChargePiece(place.TargetFromFocus, place);
        }
    }

    PieceProfile? DrawEventKind(PiecePlaceKey place)
    {
        var isOuterColumn = place.X == PiecePlaceKey.VALID_AREA.Left || place.X == PiecePlaceKey.VALID_AREA.Right;
        if (!IsOpened || isOuterColumn || !Event.CanCreateEventPiece)
            return null;
        if (Event.EventPiece.MaxCountDown < 0)
            return DataAdapter.Piece.DrawLotsEventItem(UnspacedEventRarity);
        var kind = DataAdapter.Piece.DrawLotsEventItem(1);
        Event.ResetEventPieceReload();
        return kind;
    }

    PieceProfile DrawPlainKind()
    {
        var kind = DataAdapter.Piece.DrawLots();
        Event.CountDownEventPieceReload();
        return kind;
    }
}
