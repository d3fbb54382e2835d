namespace Plexon.Local;

/// <summary>An order that the player has paid for.</summary>
sealed record PaidOrder(string UserKey, string OrderId, string ProductId)
{
    /// <summary>Where to report it, from the game server's root on, without the keys that the address came with.</summary>
    public required string Report { get; init; }
    public string? ContentProvider { get; init; }
    public string? ReturnParam { get; init; }
    public string? Comment { get; init; }
}
