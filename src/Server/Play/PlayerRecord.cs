using System.Text.Json;
using System.Text.Json.Serialization;
using Server.Master;

namespace Server.Play;

/// <summary>
/// Everything that the server keeps of one player, stored as one document. A member may be added at any time and must
/// then have a sound value of its own; a stored name never changes its meaning, so that old documents go on opening.
/// </summary>
public sealed class PlayerRecord
{
    public int UserId { get; set; }

    /// <summary>The platform's name for the player, sent with every command as "MID".</summary>
    public string Mid { get; set; } = "";

    public Purse Opals { get; set; } = new();

    public Purse Coins { get; set; } = new();

    /// <summary>The state of a player who has just signed up.</summary>
    public static PlayerRecord NewAccount(MasterData master, int userId, string mid, DateTime now) =>
        new() { UserId = userId, Mid = mid };

    /// <summary>The document to store.</summary>
    public byte[] Save() => JsonSerializer.SerializeToUtf8Bytes(this, PlayerJson.Default.PlayerRecord);

    /// <summary>Reads a document that this build or an earlier one has stored.</summary>
    public static PlayerRecord Open(ReadOnlySpan<byte> document) =>
        JsonSerializer.Deserialize(document, PlayerJson.Default.PlayerRecord)
        ?? throw new JsonException("The document of a player is empty.");
}
