using System.Collections.Immutable;

namespace Lumo;

/// <summary>
/// A place on the hexagonal board. <see cref="Y"/> counts half rows: the places of a column lie two apart, and
/// neighbouring columns are shifted by one, so a place exists only where X + Y is even.
/// </summary>
public readonly record struct PiecePlaceKey(int X, int Y)
{
    public const int MAX_VALID_COUNT = 49;

    /// <summary>Where pieces can stand: the board, and one spawn place above each column.</summary>
    public static readonly PuzzleArea CREATE_AREA = new(Left: 2, Right: 8, Top: 18, Bottom: 3);

    /// <summary>The board that the player sees.</summary>
    public static readonly PuzzleArea VALID_AREA = new(Left: 2, Right: 8, Top: 16, Bottom: 3);

    public static readonly PiecePlaceKey ZERO = new(0, 0);
    public static readonly PiecePlaceKey INVALID = new(int.MaxValue, int.MaxValue);

    /// <summary>The steps to the six neighbours, in the order of <see cref="AroundKeys"/>; walking them allocates nothing.</summary>
    public static readonly ImmutableArray<PiecePlaceKey> Directions = [.. ZERO.AroundKeys];

    public PiecePlaceKey Up => new(X, Y + 2);
    public PiecePlaceKey Down => new(X, Y - 2);
    public PiecePlaceKey LeftUp => new(X - 1, Y + 1);
    public PiecePlaceKey LeftDown => new(X - 1, Y - 1);
    public PiecePlaceKey RightUp => new(X + 1, Y + 1);
    public PiecePlaceKey RightDown => new(X + 1, Y - 1);

    /// <summary>The place from which this one is refilled.</summary>
    public PiecePlaceKey TargetFromFocus => Up;

    /// <summary>The neighbours, counter-clockwise from above. Those outside the board are included.</summary>
    public PiecePlaceKey[] AroundKeys => [Up, LeftUp, LeftDown, Down, RightDown, RightUp];

    public static PiecePlaceKey operator +(PiecePlaceKey a, PiecePlaceKey b) => new(a.X + b.X, a.Y + b.Y);

    public static bool CheckCreate(PiecePlaceKey key) => CheckCreate(key.X, key.Y);

    public static bool CheckCreate(int x, int y) => CREATE_AREA.Contain(x, y) && int.IsEvenInteger(x + y);

    public static bool CheckValid(PiecePlaceKey key) => CheckValid(key.X, key.Y);

    public static bool CheckValid(int x, int y) => VALID_AREA.Contain(x, y) && int.IsEvenInteger(x + y);

    public override string ToString() => $"{X:00}-{Y:00}";
}
