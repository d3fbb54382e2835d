namespace Server.Features;

/// <summary>A piece on the board of the server's rival.</summary>
sealed class RivalPiece(int kind)
{
    /// <summary>From 0; an item has its id here.</summary>
    public int Kind { get; set; } = kind;

    /// <summary>1 to 3 for a bomb, else 0.</summary>
    public int Level { get; set; }

    /// <summary>Seconds until a bomb goes off by itself.</summary>
    public float Fuse { get; set; }

    public bool HasShield { get; set; }

    /// <summary>A blast has taken it. It keeps its place until the whole chain has gone off.</summary>
    public bool IsBlown { get; set; }

    public bool IsBomb => Level > 0 && !IsBlown;

    public bool IsItem => Kind >= RivalBoard.Kinds;

    /// <summary>Neither a bomb, nor gone, nor under a shield.</summary>
    public bool IsOpen => Level == 0 && !IsBlown && !HasShield;

    public MapCell Look(bool isJammed) =>
        HasShield ? MapCell.Shield
        : IsBomb ? MapCell.FirstBomb + Level - 1
        : isJammed ? MapCell.Jammed
        : IsBlown ? MapCell.Empty
        : IsItem ? MapCell.Item
        : MapCell.FirstKind + Kind;
}
