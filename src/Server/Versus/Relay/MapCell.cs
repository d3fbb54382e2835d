namespace Server.Features;

/// <summary>What the small picture of a board shows in a place. The numbers in between are further kinds and levels.</summary>
public enum MapCell
{
    Empty = 1,
    FirstKind = 2,
    FirstBomb = 7,
    Jammed = 10,
    Item = 11,
    Shield = 14,
}
