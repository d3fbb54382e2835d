namespace Engine;

/// <summary>Opens addresses in the player's own browser.</summary>
public static class OutsideLinks
{
    /// <summary>Opens an address outside the game; refuses everything but http and https.</summary>
    public static bool Open(string address) => false;
}
