namespace Lumo;

/// <summary>Finds a rival for a versus play.</summary>
public sealed class MultiPlayManager : Component
{
    public MultiPlayLobbyData LobbyData { get; } = new();
}
