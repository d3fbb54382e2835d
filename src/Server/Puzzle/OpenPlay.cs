namespace Server.Features;

/// <summary>A puzzle play that has begun and was not reported yet. The next start drops it.</summary>
public sealed class OpenPlay
{
    /// <summary>The commit-lock token that the report will carry.</summary>
    public string Token { get; set; } = "";

    public PlayMode Mode { get; set; }

    /// <summary>Bit 0 is the first boost.</summary>
    public int Boosts { get; set; }

    /// <summary>Whose character leads a trial play, and which.</summary>
    public int Friend { get; set; }

    public int FriendCharacter { get; set; }

    /// <summary>The characters on the board, the leader first.</summary>
    public int[] Kinds { get; set; } = [];

    /// <summary>The character whose passive skill counts; 0 for none.</summary>
    public int Companion { get; set; }

    public DateTime Since { get; set; }

    /// <summary>The play began as one of an event's.</summary>
    public bool IsInEvent { get; set; }

    public bool IsExtended { get; set; }

    public BoostOffer[] BoostsOf(PuzzleTables tables) =>
        [.. tables.Boosts.Where((_, index) => (Boosts >> index & 1) == 1)];
}
