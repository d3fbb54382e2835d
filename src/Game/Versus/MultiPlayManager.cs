namespace Lumo;

/// <summary>Finds a rival for a versus play.</summary>
public sealed class MultiPlayManager : Component
{
    public MultiPlayLobbyData LobbyData { get; } = new();

    public MultiPlayUserProfile? MineUserProfile { get; set; }

    public MultiPlayUserProfile? OpponentUserProfile { get; set; }

    /// <summary>A player as the battle's screens show them.</summary>
    public sealed class MultiPlayUserProfile
    {
        public string IconURL { get; set; } = "";
    }
}
