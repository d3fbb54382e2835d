using static Lumo.PuzzleManager;

namespace Lumo;

// What a lesson points at.
public sealed partial class TutorialPuzzleManager
{
    /// <summary>Lifts a piece above the mask.</summary>
    const int MaskLift = 55;

    /// <summary>The status that goes with the highlight.</summary>
    const int HighLightStatus = 2;

    /// <summary>The pieces that the board's mask can leave bright.</summary>
    static readonly Dictionary<string, (TargetPieceType Type, Func<PieceController, bool> IsMeant)> MaskTypes = new()
    {
        ["FREEZE_BOMB"] = (TargetPieceType.BOMB, static bomb => bomb.Gauge.IsFreeze),
        ["LV2BOMB"] = (TargetPieceType.BOMB, static bomb => bomb.Status.BombLV == 2),
        ["LV3BOMB"] = (TargetPieceType.BOMB, static bomb => bomb.Status.BombLV == 3),
        ["EXTRA_ITEM"] = (TargetPieceType.EXTRA_ITEM, static _ => true),
    };

    /// <summary>The lifted renderers with the order that they return to. Their pieces may have gone off meanwhile.</summary>
    readonly List<(Renderer Renderer, int Order)> _lifted = [];

    /// <summary>Points at a place, counted from the middle of the screen. A size of -1 stays as it is.</summary>
    public void SetTargetMask(int status, float x, float y, float width, float height)
    {
        (TargetMask.X, TargetMask.Y) = (x, y);
        if (width > 0)
            TargetMask.Width = width;
        if (height > 0)
            TargetMask.Height = height;
        ShowTarget(status);
    }

    public void ClearTargetMask() => ShowTarget(status: 0);

    /// <summary>Darkens the board except for some of its pieces, or the skill's button, or makes it bright again.</summary>
    public void SetMask(string type, bool mask)
    {
        if (type == "SKILL")
            MoveSkillButton(mask ? Mask.Object : Play.Hierarchy.ImageFooter.Object.Need("SkillStage"));
        else if (!MaskTypes.ContainsKey(type))
            return;
        Mask.Object.Active = mask;
        LowerPieces();
        if (mask && MaskTypes.TryGetValue(type, out var pieces))
            LiftPieces(pieces.Type, pieces.IsMeant);
    }

    static void MoveSkillButton(SceneObject parent)
    {
        var button = Play.ActiveSkill.Object;
        button.SetParent(parent, keepWorld: true);
        button.Place.LocalScale = System.Numerics.Vector3.One;
    }

    void ShowTarget(int status)
    {
        TargetMask.HighLight = status == HighLightStatus;
        TargetMask.Object.Need<Animator>().Set("status", status);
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
