namespace Server.Play;

/// <summary>The player's copy of the beginner's card.</summary>
public sealed class BingoCard
{
    /// <summary>How far the nine missions are, in the card's order.</summary>
    public long[] Values { get; set; } = new long[9];

    /// <summary>The cleared cells: bit 8 is the first, bit 0 the ninth.</summary>
    public int Cleared { get; set; }
}
