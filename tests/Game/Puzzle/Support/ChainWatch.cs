namespace Game.Tests;

/// <summary>Notes which chains of bombs break apart during a play, and which items get lost.</summary>
public sealed class ChainWatch : IDisposable
{
    /// <summary>Shorter chains are over before anything can come between.</summary>
    const int MinBombs = 4;

    readonly HashSet<PuzzleScoreLink> _links = [];
    readonly HashSet<PuzzleScoreLink> _started = [];
    readonly HashSet<int> _items = [];
    readonly List<(bool ByFuse, List<PuzzleScoreLink> Bombs)> _chains = [];
    Dictionary<int, List<PuzzleScoreLink>> _groups = [];
    int _fusesBurnt;

    public ChainWatch() => FrameEnded += Look;

    /// <summary>The chains that the player has set off, and those of them that went off in several parts.</summary>
    public (int All, int Broken) Tapped => Count(byFuse: false);

    /// <summary>The same of the chains whose fuse has burnt down.</summary>
    public (int All, int Broken) Fired => Count(byFuse: true);

    /// <summary>The items that chains have drawn, and those that have come to lie on the board.</summary>
    public (int Drawn, int Dropped) Items => (_links.Count(link => link.ExtraItemProfile is not null), _items.Count);

    public void Dispose() => FrameEnded -= Look;

    (int All, int Broken) Count(bool byFuse)
    {
        var chains = _chains.FindAll(chain => chain.ByFuse == byFuse);
        return (chains.Count, chains.Count(chain => chain.Bombs.DistinctBy(bomb => bomb.Chain).Count() > 1));
    }

    void Look()
    {
        if (PuzzleManager.Inst is not { IsInited: true } board)
            return;
        var pieces = TestPlay.Places.Select(board.FindPiece).OfType<PieceController>().ToList();
        _items.UnionWith(pieces.Where(piece => piece.Profile.IsExtraItem).Select(piece => piece.PieceID));
        _links.UnionWith(pieces.Select(piece => piece.Status.ScoreLink));
        var byFuse = board.Status.ExplodeCountAsAuto > _fusesBurnt;
        _fusesBurnt = board.Status.ExplodeCountAsAuto;
        foreach (var link in pieces.Select(piece => piece.Status.ScoreLink))
        {
            if (link is { IsSparked: true, IsBombAtSpark: true, Parent: null } && !_started.Contains(link))
                NoteStart(link, byFuse);
        }
        _groups = pieces
            .Where(piece => piece.CanDrawLotsAsBomb)
            .GroupBy(piece => piece.Status.LastBombGroupID, piece => piece.Status.ScoreLink)
            .ToDictionary(group => group.Key, group => group.ToList());
    }

    void NoteStart(PuzzleScoreLink first, bool byFuse)
    {
        // What is left of a broken chain is no chain of its own.
        if (_groups.Values.FirstOrDefault(group => group.Contains(first)) is not { } bombs || !_started.Add(first))
            return;
        _started.UnionWith(bombs);
        if (bombs.Count >= MinBombs)
            _chains.Add((byFuse, bombs));
    }
}
