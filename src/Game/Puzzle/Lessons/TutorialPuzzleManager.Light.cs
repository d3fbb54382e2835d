using System.Numerics;
using static Lumo.PuzzleManager;

namespace Lumo;

// Pieces shine out of the lesson's dark in their own shape: those to be touched, and the bombs that were made already.
public sealed partial class TutorialPuzzleManager
{
    /// <summary>Lifts what shines above the dark. Everything that is drawn on the board lies between these, and below.</summary>
    const int LightLift = 110;
    const int LowestLight = 100;

    /// <summary>How far the hand's tip reaches over the target's rim: it touches a bomb without hiding its number.</summary>
    const float TipInset = 28;

    /// <summary>From the middle of a group down to the tip, whose hand then covers no bomb below the group.</summary>
    const float TipInGroup = 40;

    /// <summary>How much room the hand takes below its tip.</summary>
    const float HandHeight = 96;

    HashSet<Renderer> _shining = [];
    PieceLinkEffectManager _links = null!;

    /// <summary>After all that sets the pieces' own orders.</summary>
    protected override void OnLateUpdate()
    {
        var isDark = _hasWindow && DialogManager.Inst.CurrentDialogNum == 0;
        // What the player is to read first covers the hand too.
        TargetMask.Hand.Need<Canvas>().Enabled = DialogManager.Inst.CurrentDialogNum == 0;
        var pieces = isDark ? FindLitPieces() : [];
        // Until the next target: an empty window would flash up once its pieces have gathered.
        TargetMask.IsVeiled |= pieces.Exists(IsInWindow);
        PlaceHand(pointsAtGroup: pieces.Exists(piece => !piece.IsBomb));
        var shining = pieces.SelectMany(static piece => piece.Object.GetAll<Renderer>()).ToHashSet();
        if (pieces.Count > 0)
            shining.UnionWith(_links.Lines.SelectMany(static line => line.Object.GetAll<Renderer>()));
        foreach (var renderer in _shining.Where(renderer => !shining.Contains(renderer)))
        {
            if (renderer.OrNone() is { SortingOrder: >= LowestLight })
                renderer.SortingOrder -= LightLift;
        }
        foreach (var renderer in shining.Where(static renderer => renderer.SortingOrder < LowestLight))
            renderer.SortingOrder += LightLift;
        _shining = shining;
    }

    /// <summary>What a window shows for a tap, but not the neighbours that would ignore it.</summary>
    List<PieceController> FindLitPieces() =>
        [
            .. Play
                .PlaceKeys.Select(static place => Play.FindPiece(place))
                .OfType<PieceController>()
                .Where(piece => piece.IsBomb || (TargetMask.HighLight ? IsInWindow(piece) : CanTap(piece))),
        ];

    /// <summary>From below, or from above where the screen ends.</summary>
    void PlaceHand(bool pointsAtGroup)
    {
        var rim = pointsAtGroup ? TipInGroup : TargetMask.Height / 2 - TipInset;
        var isLow = TargetMask.Y - rim - HandHeight < -Screen.Size.Y / 2;
        var place = TargetMask.Hand.Place;
        place.AnchoredPosition = new(0, isLow ? rim : -rim);
        place.LocalScale = new(1, isLow ? -1 : 1, 1);
    }
}
