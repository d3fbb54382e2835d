using System.Numerics;
using static Lumo.PieceProfile;

namespace Lumo;

/// <summary>
/// One side's board in small: a dot for each place, coloured where there is a bomb, a shield or a jammer. A cover over the
/// dot keeps its own colours: it has the outline and the gloss, and the sign of a bomb or a shield.
/// </summary>
public sealed class PuzzleMiniMapController : Component
{
    // The steps between two columns and two half rows.
    const float MIN_PIECE_WIDTH = 12;
    const float MIN_PIECE_HEIGHT = 7;

    /// <summary>The middle of the board, in columns and half rows.</summary>
    static readonly Vector2 Middle = new(5, 9.5f);

    static readonly Color BombColor = new(1, 0.9215686f, 0.0156863f);
    static readonly Color JammerColor = new(0.5f, 0.5f, 0.5f);
    static readonly Color ShieldColor = new(0, 0, 1);

    readonly List<SpriteRenderer> _miniPieceRendererList = [];
    readonly List<SpriteRenderer> _covers = [];
    readonly Dictionary<PiecePlaceKey, int> _miniPieceIndexDict = [];

    public enum MiniPieceType
    {
        INVALID = 0,
        NONE = 1,
        PIECE1 = 2,
        PIECE2 = 3,
        PIECE3 = 4,
        PIECE4 = 5,
        PIECE5 = 6,
        BOMB_LV1 = 7,
        BOMB_LV2 = 8,
        BOMB_LV3 = 9,
        JAMMER = 10,
        EXTRA_ITEM1 = 11,
        EXTRA_ITEM2 = 12,
        EXTRA_ITEM3 = 13,
        SHIELD = 14,
    }

    public Sprite SpriteMiniPiece { get; set; } = null!;
    public Sprite PlainCover { get; set; } = null!;
    public Sprite BombCover { get; set; } = null!;
    public Sprite ShieldCover { get; set; } = null!;

    /// <summary>What brings the sprites to the size of a place.</summary>
    public float PieceScale { get; set; } = 1;
    public int SortingOrder { get; set; }

    public static Vector3 PlaceKey2Pos(PiecePlaceKey placeKey) =>
        new(MIN_PIECE_WIDTH * (placeKey.X - Middle.X), MIN_PIECE_HEIGHT * (placeKey.Y - Middle.Y), 0);

    /// <summary>Makes a dot for each place that can be seen; their order is that of a map's cells.</summary>
    public void Init(PiecePlaceKey[] pieceKeyArray)
    {
        foreach (var place in pieceKeyArray.Where(static place => PiecePlaceKey.CheckValid(place)))
        {
            var dot = Add(SpriteMiniPiece, new SceneObject("MiniPiece", Object));
            (dot.Place.LocalPosition, dot.Place.LocalScale) = (PlaceKey2Pos(place), new Vector3(PieceScale));
            _miniPieceIndexDict[place] = _miniPieceRendererList.Count;
            _miniPieceRendererList.Add(dot);
            _covers.Add(Add(PlainCover, new SceneObject("Cover", dot.Object)));
        }
    }

    /// <summary>Notes a piece of the player's board in a map, and shows it. True if the cell has changed.</summary>
    public bool SyncPiece(PiecePlaceKey placeKey, PieceController piece, int[] miniMapRawData)
    {
        var type = TypeOf(piece);
        if (!_miniPieceIndexDict.TryGetValue(placeKey, out var index) || miniMapRawData[index] == (int)type)
            return false;
        miniMapRawData[index] = (int)type;
        SyncPiece(index, type);
        return true;
    }

    /// <summary>Shows a whole map, if it has a cell for each dot.</summary>
    public void SyncPieceByRawData(int[] miniMapRaw)
    {
        if (miniMapRaw.Length != _miniPieceRendererList.Count)
            return;
        for (var index = 0; index < miniMapRaw.Length; index++)
            SyncPiece(index, (MiniPieceType)miniMapRaw[index]);
    }

    static MiniPieceType TypeOf(PieceController piece) =>
        piece switch
        {
            { IsShield: true } => MiniPieceType.SHIELD,
            { Status.BombLV: > 3 } => MiniPieceType.NONE,
            { Status.BombLV: > 0 and var level } => MiniPieceType.BOMB_LV1 + level - 1,
            _ when PuzzleManager.Inst!.Jammer.TimeLeft > 0 => MiniPieceType.JAMMER,
            { IsSparked: true } => MiniPieceType.NONE,
            { Profile.IsExtraItem: true } => TypeOf((ExtraItemID)piece.Profile.ID),
            { Profile.Number: >= 2 and <= 5 and var number } => MiniPieceType.PIECE1 + number - 1,
            _ => MiniPieceType.PIECE1,
        };

    static MiniPieceType TypeOf(ExtraItemID item) =>
        item switch
        {
            ExtraItemID.SCORE or (>= ExtraItemID.JAMMER and <= ExtraItemID.ATTACK3) => MiniPieceType.EXTRA_ITEM1,
            ExtraItemID.COIN or ExtraItemID.ATTACK4 => MiniPieceType.EXTRA_ITEM2,
            ExtraItemID.TIME or ExtraItemID.ATTACK5 => MiniPieceType.EXTRA_ITEM3,
            _ => MiniPieceType.NONE,
        };

    SpriteRenderer Add(Sprite sprite, SceneObject to)
    {
        var picture = to.Add<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (sprite, SortingOrder);
        return picture;
    }

    void SyncPiece(int index, MiniPieceType type) =>
        (_miniPieceRendererList[index].Color, _covers[index].Sprite) = type switch
        {
            >= MiniPieceType.BOMB_LV1 and <= MiniPieceType.BOMB_LV3 => (BombColor, BombCover),
            MiniPieceType.JAMMER => (JammerColor, PlainCover),
            MiniPieceType.SHIELD => (ShieldColor, ShieldCover),
            _ => (Color.White, PlainCover),
        };
}
