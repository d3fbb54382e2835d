namespace Lumo;

/// <summary>The pairing of two players, as the server last told it.</summary>
public sealed class MultiPlayLobbyData;
