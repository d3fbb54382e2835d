namespace Server.Features;

/// <summary>
/// The board of the server's rival, with the rules of a real one in short. A place is a column times 7 plus a row, from
/// the lower left; the odd columns stand half a place lower.
/// </summary>
sealed class RivalBoard
{
    public const int Kinds = 4;
    public const int MinUnion = 3;

    const int Side = 7;

    // How many bombs around a bomb raise its level.
    const int BombsForLevel2 = 3;
    const int BombsForLevel3 = 6;

    static readonly int[] Places = [.. Enumerable.Range(0, Side * Side)];
    static readonly int[][] Neighbours = Array.ConvertAll(Places, NeighboursOf);

    /// <summary>The order of a small map: from the lowest half row up, and from the left.</summary>
    static readonly int[] MapOrder = [.. Places.OrderBy(place => place % Side * 2 - place / Side % 2)];

    readonly Random _random;
    readonly RivalPiece[] _pieces;

    public RivalBoard(Random random)
    {
        _random = random;
        _pieces = Array.ConvertAll(Places, _ => NewPiece());
    }

    public int Shields => _pieces.Count(piece => piece.HasShield);

    public RivalPiece this[int place] => _pieces[place];

    public int[] Where(Func<RivalPiece, bool> test) => Array.FindAll(Places, place => test(_pieces[place]));

    public int[] Map(bool isJammed) => Array.ConvertAll(MapOrder, place => (int)_pieces[place].Look(isJammed));

    /// <summary>The pieces that a tap on an open one would gather, with that one first.</summary>
    public List<int> GroupAt(int place) => Spread(place, piece => piece.IsOpen && piece.Kind == _pieces[place].Kind);

    /// <summary>The chain that a bomb in a place belongs to, or would.</summary>
    public List<int> ChainAt(int place) => Spread(place, piece => piece.IsBomb);

    /// <summary>Gathers a group into a bomb on its first piece, and gives the place to which that bomb falls.</summary>
    public int Unite(List<int> group)
    {
        var bomb = _pieces[group[0]];
        bomb.Level = 1;
        Remove([.. group.Skip(1).Select(place => _pieces[place])]);
        return Array.IndexOf(_pieces, bomb);
    }

    /// <summary>Sets bombs off. They break the shields and take the pieces around them; returns the bombs that they light.</summary>
    public int[] Blow(int[] bombs)
    {
        foreach (var place in bombs)
            _pieces[place].IsBlown = true;
        int[] around = [.. bombs.SelectMany(place => Neighbours[place]).Distinct()];
        foreach (var piece in around.Select(place => _pieces[place]))
        {
            piece.IsBlown |= piece.IsOpen;
            piece.HasShield = false;
        }
        return Array.FindAll(around, place => _pieces[place].IsBomb);
    }

    /// <summary>Lets the pieces above those that are gone fall, and new ones follow.</summary>
    public void Remove(HashSet<RivalPiece> gone)
    {
        for (var foot = 0; foot < _pieces.Length; foot += Side)
        {
            var staying = _pieces.Skip(foot).Take(Side).Where(piece => !gone.Contains(piece)).ToList();
            for (var row = 0; row < Side; row++)
                _pieces[foot + row] = row < staying.Count ? staying[row] : NewPiece();
        }
        RaiseLevels();
    }

    /// <summary>Puts shields on the lowest open pieces.</summary>
    public void Cover(int count)
    {
        var open = Where(piece => piece.IsOpen);
        _random.Shuffle(open);
        foreach (var place in open.OrderBy(place => place % Side).Take(count))
            _pieces[place].HasShield = true;
    }

    /// <summary>Gives the open pieces new kinds, as the button does for a player who finds no move.</summary>
    public void Refresh()
    {
        foreach (var place in Where(piece => piece is { IsOpen: true, IsItem: false }))
            _pieces[place] = NewPiece();
    }

    static int[] NeighboursOf(int place)
    {
        var (column, row) = Math.DivRem(place, Side);
        var shift = column % 2 == 0 ? 1 : -1;
        (int Column, int Row)[] around =
        [
            (column, row - 1),
            (column, row + 1),
            (column - 1, row),
            (column + 1, row),
            (column - 1, row + shift),
            (column + 1, row + shift),
        ];
        return
        [
            .. around.Where(at => at is (>= 0 and < Side, >= 0 and < Side)).Select(at => at.Column * Side + at.Row),
        ];
    }

    RivalPiece NewPiece() => new(_random.Next(Kinds));

    List<int> Spread(int from, Func<RivalPiece, bool> joins)
    {
        List<int> found = [from];
        for (var i = 0; i < found.Count; i++)
            found.AddRange(
                Array.FindAll(Neighbours[found[i]], place => joins(_pieces[place]) && !found.Contains(place))
            );
        return found;
    }

    void RaiseLevels()
    {
        foreach (var place in Where(piece => piece.IsBomb))
        {
            var level = Neighbours[place].Count(other => _pieces[other].IsBomb) switch
            {
                >= BombsForLevel3 => 3,
                >= BombsForLevel2 => 2,
                _ => 1,
            };
            _pieces[place].Level = Math.Max(_pieces[place].Level, level);
        }
    }
}
