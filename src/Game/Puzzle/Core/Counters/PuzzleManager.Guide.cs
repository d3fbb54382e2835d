namespace Lumo;

public sealed partial class PuzzleManager
{
    /// <summary>The only step of the tutorial in which the player is left to find groups alone.</summary>
    const int TutorialStepWithGuide = 50;

    const int MaxGuideGroups = 100;

    /// <summary>The hint is to be reset at the next step.</summary>
    bool _isGuideCheck;

    public void SetGuideCheck() => _isGuideCheck = true;

    /// <summary>Whether the board is open and at rest.</summary>
    public bool CheckUsableGuide()
    {
        if (!IsOpened || IsTutorial && TutorialPuzzleManager.Inst?.Step != TutorialStepWithGuide)
            return false;
        foreach (var key in _placeKeyArray)
        {
            if (FindPiece(key) is { IsMoving: true } or { CanTap: false })
                return false;
        }
        return true;
    }

    /// <summary>The groups that a tap would gather, from the bottom row up.</summary>
    public List<List<PieceController>> GetGuidePieceGroupList() =>
        DrawLotsPieceList(TargetPieceType.UNION_CORE, MaxGuideGroups, pieceNumberList: null, filterKeyList: null)
            .ConvertAll(core =>
            {
                var group = new List<PieceController>();
                FindGuidePieceList(group, core, profile: null);
                return group;
            });

    /// <summary>Collects the pieces of one kind that hang together with a place; without a kind, of the one there.</summary>
    public void FindGuidePieceList(List<PieceController> list, PiecePlaceKey placeKey, PieceProfile? profile)
    {
        if (FindPiece(placeKey) is not { CanDrawLotsAsNatural: true } piece || list.Contains(piece))
            return;
        if (profile is not null && piece.Profile != profile)
            return;
        list.Add(piece);
        foreach (var neighbour in placeKey.AroundKeys)
            FindGuidePieceList(list, neighbour, piece.Profile);
    }
}
