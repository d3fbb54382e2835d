using System.Numerics;
using static Lumo.PuzzleManager;

namespace Lumo;

// What a lesson points at.
public sealed partial class TutorialPuzzleManager
{
    /// <summary>Lifts a piece above the mask.</summary>
    const int MaskLift = 55;

    /// <summary>Lifts a plain piece above the dark around the target, and leaves it below the hand.</summary>
    const int WindowLift = 105;

    /// <summary>The mask that leaves the skill's button bright.</summary>
    const string Skill = "SKILL";

    /// <summary>With this status and the next, all is dark but the target.</summary>
    const int FirstDarkStatus = 1;

    /// <summary>The status that goes with the highlight.</summary>
    const int HighLightStatus = 2;

    /// <summary>From the target's middle to the hand's tip, which so touches a piece without hiding it.</summary>
    const float TipDistance = 28;

    /// <summary>How much room the hand takes below its tip.</summary>
    const float HandHeight = 96;

    /// <summary>The window with which each lesson begins: three pieces that lie on each other in a column.</summary>
    static readonly Vector2 ColumnWindow = new(92, 306);

    /// <summary>
    /// What the board's mask can leave bright, with the mask's order: behind that once it is lifted, and before the rest.
    /// </summary>
    static readonly Dictionary<string, (int Order, TargetPieceType Type, Func<PieceController, bool> IsMeant)> Masks =
        new()
        {
            ["FREEZE_BOMB"] = (66, TargetPieceType.BOMB, static bomb => bomb.Gauge.IsFreeze),
            ["LV2BOMB"] = (66, TargetPieceType.BOMB, static bomb => bomb.Status.BombLV == 2),
            ["LV3BOMB"] = (66, TargetPieceType.BOMB, static bomb => bomb.Status.BombLV == 3),
            ["EXTRA_ITEM"] = (40, TargetPieceType.EXTRA_ITEM, static _ => true),
            [Skill] = (78, TargetPieceType.ALL, static _ => false),
        };

    /// <summary>The lifted renderers with the order that they return to. Their pieces may have gone off meanwhile.</summary>
    readonly List<(Renderer Renderer, int Order)> _lifted = [];

    /// <summary>The target's plain pieces, which stand above the dark, and the order that each returns to.</summary>
    readonly List<(Renderer Body, int Order)> _lit = [];

    /// <summary>The player sees only the target, and may touch nothing beside it.</summary>
    bool _hasWindow;

    /// <summary>Where the player sees a cell, counted from the middle of the screen.</summary>
    public static Vector2 PlaceOnScreen(PiecePlaceKey cell) =>
        Play.Hierarchy.PuzzleCamera.ToScreen(Play.PlaceKey2Pos(cell)).AsVector2() - Screen.Size / 2;

    /// <summary>Points at a place, counted from the middle of the screen. A size of -1 stays as it is.</summary>
    public void SetTargetMask(int status, float x, float y, float width, float height)
    {
        // Between whole points, the dark panels would leave bright seams.
        (TargetMask.X, TargetMask.Y) = (MathF.Round(x), MathF.Round(y));
        if (width > 0)
            TargetMask.Width = width;
        if (height > 0)
            TargetMask.Height = height;
        PlaceHand();
        ShowTarget(status);
    }

    public void ClearTargetMask() => ShowTarget(status: 0);

    /// <summary>Darkens the board except for some of its pieces, or the skill's button, or makes it bright again.</summary>
    public void SetMask(string type, bool mask)
    {
        if (!Masks.TryGetValue(type, out var kind))
            return;
        Mask.Object.Active = mask;
        Mask.Object.Need<Canvas>().SortingOrder = kind.Order;
        LowerPieces();
        if (mask)
            LiftPieces(kind.Type, kind.IsMeant);
        if (type == Skill)
            MoveSkillButton(mask ? Mask.Object : Play.Hierarchy.ImageFooter.Object.Need("SkillStage"));
    }

    static void MoveSkillButton(SceneObject parent)
    {
        var button = Play.ActiveSkill.Object;
        button.SetParent(parent, keepWorld: true);
        button.Place.LocalScale = Vector3.One;
    }

    void ShowTarget(int status)
    {
        _hasWindow = status is FirstDarkStatus or HighLightStatus;
        TargetMask.HighLight = status == HighLightStatus;
        TargetMask.Object.Need<Animator>().Set("status", status);
        LightPieces();
    }

    /// <summary>
    /// No window fits pieces that reach into each other's columns, so those that are to be tapped stand out of it whole.
    /// </summary>
    void LightPieces()
    {
        // One that was tapped meanwhile has an order of its own.
        foreach (var (body, order) in _lit.Where(static lit => lit.Body.SortingOrder == lit.Order + WindowLift))
            body.SortingOrder = order;
        _lit.Clear();
        if (!_hasWindow)
            return;
        foreach (var place in Play.DrawLotsPieceList(TargetPieceType.FREE, 0))
        {
            if (Play.FindPiece(place) is not { } piece || !CanTap(piece))
                continue;
            _lit.Add((piece.Body, piece.Body.SortingOrder));
            piece.Body.SortingOrder += WindowLift;
        }
    }

    /// <summary>
    /// Lets the hand point from below, or from above where the screen ends. What lies there is the skill's button, and the
    /// tip rests well inside its rim.
    /// </summary>
    void PlaceHand()
    {
        var isLow = TargetMask.Y - TipDistance - HandHeight < -Screen.Size.Y / 2;
        var place = TargetMask.Hand.Place;
        place.AnchoredPosition = new(0, isLow ? TipDistance / 2 : -TipDistance);
        place.LocalScale = new(1, isLow ? -1 : 1, 1);
    }

    /// <summary>A tap at the window's rim can meet a neighbour, which the lesson may need later.</summary>
    bool IsInWindow(PieceController piece)
    {
        var place = PlaceOnScreen(piece.Status.LastPlaceKey);
        return MathF.Abs(place.X - TargetMask.X) <= TargetMask.Width / 2
            && MathF.Abs(place.Y - TargetMask.Y) <= TargetMask.Height / 2;
    }

    void LiftPieces(TargetPieceType type, Func<PieceController, bool> isMeant)
    {
        foreach (var place in Play.DrawLotsPieceList(type, 0))
        {
            if (Play.FindPiece(place) is not { } piece || !isMeant(piece))
                continue;
            foreach (var renderer in piece.Object.GetAll<Renderer>())
            {
                _lifted.Add((renderer, renderer.SortingOrder));
                renderer.SortingOrder += MaskLift;
            }
        }
    }

    void LowerPieces()
    {
        foreach (var (renderer, order) in _lifted)
            renderer.SortingOrder = order;
        _lifted.Clear();
    }
}
