namespace Server.Features;

/// <summary>The player's copy of the beginner's card.</summary>
public sealed class BingoCard
{
    public const int Complete = 0b111_111_111;

    /// <summary>How far the nine missions are, in the card's order.</summary>
    public long[] Values { get; set; } = new long[9];

    /// <summary>The cleared cells: bit 8 is the first, bit 0 the ninth.</summary>
    public int Cleared { get; set; }

    public bool IsCleared(int index) => (Cleared & Bit(index)) != 0;

    /// <param name="line">The bits of the line's cells.</param>
    public bool HasLine(int line) => (Cleared & line) == line;

    public bool IsComplete() => Cleared == Complete;

    public void Clear(int index) => Cleared |= Bit(index);

    static int Bit(int index) => 1 << (8 - index);
}
