namespace Server.Features;

/// <summary>A puzzle play that has begun and was not reported yet.</summary>
public sealed class OpenPlay
{
    /// <summary>The commit-lock token that the report will carry.</summary>
    public string Token { get; set; } = "";

    public int Mode { get; set; }

    /// <summary>Bit 0 is the first boost.</summary>
    public int Boosts { get; set; }

    public int Friend { get; set; }

    public int FriendCharacter { get; set; }

    public DateTime Since { get; set; }

    public bool IsExtended { get; set; }
}
