namespace Server.Features;

// What the rival does on its board.
sealed partial class Rival
{
    /// <summary>The share of moves that are chosen for the chain; the others are any union.</summary>
    const double Care = 0.6;

    /// <summary>How much a gap between two taps differs from the mean, at most.</summary>
    const double Unevenness = 0.5;

    // Now and then it loses the thread, for up to so many seconds.
    const double PauseChance = 0.06;
    const double LongestPause = 2;

    /// <summary>How many times longer it takes to find a move among grey pieces.</summary>
    const double JammedSlowness = 2;

    /// <summary>Seconds that it looks for a move in vain before it asks for new pieces.</summary>
    const double RefreshSeconds = 2;

    // Of a skill it has only the cut-in, which holds its board and clock as it holds a player's.
    const int PiecesForSkill = 120;
    const float CutInSeconds = 1.2f;

    double _nextTap = 1;
    int _skillPieces;
    float _cutIn;

    /// <summary>The bombs that go off in the next tick.</summary>
    int[] _lit = [];

    /// <summary>It takes its time with a player who is nearly beaten, and gives its best when it is itself.</summary>
    double Zeal =>
        _player.MineShieldCount >= ShieldsOfPinch ? master.Versus.Pace.PlayerInPinch
        : _board.Shields >= ShieldsOfPinch ? master.Versus.Pace.RivalInPinch
        : 1;

    void Think()
    {
        _nextTap -= TickSeconds;
        if (_nextTap > 0 || _lit.Length > 0)
            return;
        var gap = (1 + Unevenness * (2 * random.NextDouble() - 1)) / (pace * Zeal) * (IsJammed ? JammedSlowness : 1);
        var pause = random.NextDouble() < PauseChance ? LongestPause * random.NextDouble() : 0;
        _nextTap = Math.Max(_nextTap, -TickSeconds) + gap + pause;
        Tap();
    }

    /// <summary>An item first, then a union; without either it sets a chain off.</summary>
    void Tap()
    {
        if (_board.Where(piece => piece is { IsOpen: true, IsItem: true }) is [var item, ..])
        {
            Use(_board[item].Kind);
            _board.Remove([_board[item]]);
        }
        else if (ChooseUnion() is { } group)
            Unite(group);
        else if (_board.Where(piece => piece.IsBomb) is [var bomb, ..])
            _lit = [bomb];
        else
        {
            _board.Refresh();
            _nextTap += RefreshSeconds;
        }
    }

    List<int>? ChooseUnion()
    {
        var places = _board.Where(piece => piece is { IsOpen: true, IsItem: false });
        random.Shuffle(places);
        var groups = places.Select(_board.GroupAt).Where(group => group.Count >= RivalBoard.MinUnion);
        return random.NextDouble() < Care
            ? groups.MaxBy(group => _board.ChainAt(group[0]).Count)
            : groups.FirstOrDefault();
    }

    /// <summary>A new bomb starts the fuse of its whole chain anew.</summary>
    void Unite(List<int> group)
    {
        var chain = _board.ChainAt(_board.Unite(group));
        foreach (var place in chain)
            _board[place].Fuse = master.Puzzle.Fuses.At(chain.Count) / 1000f;
        Charge((group.Count + (chain.Count > 1 ? chain.Count * GaugePerLink : 0)) * Strength);
        if ((_skillPieces += group.Count) >= PiecesForSkill)
            (_skillPieces, _cutIn) = (0, CutInSeconds);
    }

    /// <summary>A blast runs through its chain by one bomb a tick.</summary>
    void BurnFuses()
    {
        var bombs = _board.Where(piece => piece.IsBomb);
        foreach (var place in bombs)
            _board[place].Fuse -= TickSeconds;
        if (_lit.Length == 0)
            _lit = [.. bombs.Where(place => _board[place].Fuse <= 0).Take(1)];
        if (_lit.Length == 0)
            return;
        _lit = _board.Blow(_lit);
        if (_lit.Length == 0)
            ClearBlast();
    }

    void ClearBlast()
    {
        var gone = _board.Where(piece => piece.IsBlown).Select(place => _board[place]).ToList();
        var bombs = gone.FindAll(piece => piece.Level > 0);
        var score = master.Puzzle.Score;
        int[] pomsByLevel = [0, 1, score.PomsOfLevel2, score.PomsOfLevel3];
        Charge(bombs.Sum(bomb => pomsByLevel[bomb.Level]) * GaugePerPom * Strength);
        foreach (var item in gone.Where(piece => piece.IsItem))
            Use(item.Kind);
        if (DrawItem(bombs.Count) is { } dropped)
        {
            (bombs[0].Kind, bombs[0].Level, bombs[0].IsBlown) = (dropped.Id, 0, false);
            gone.Remove(bombs[0]);
        }
        _board.Remove([.. gone]);
    }

    BoardItem? DrawItem(int bombs)
    {
        var (lot, isInPinch) = (random.Next(1000), _board.Shields >= ShieldsOfPinch);
        return Array.Find(master.Versus.Items, item =>
            (lot -= (isInPinch ? item.ChancesInPinch : item.Chances).At(bombs)) < 0
        );
    }
}
