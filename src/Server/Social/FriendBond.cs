using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>What the player did for or asked of one friend.</summary>
public sealed class FriendBond
{
    [JsonPropertyName("h")]
    public DateTime HeartSent { get; set; }

    [JsonPropertyName("b")]
    public DateTime Begged { get; set; }

    /// <summary>
    /// The last days on which the friend's character got a candy, was stroked, and on which gifts were sent.
    /// </summary>
    [JsonPropertyName("c")]
    public DateOnly CandyGiven { get; set; }

    [JsonPropertyName("t")]
    public DateOnly Stroked { get; set; }

    [JsonPropertyName("g")]
    public DateOnly GiftsSent { get; set; }

    [JsonPropertyName("n")]
    public int GiftCount { get; set; }

    /// <summary>The intimacy points of the friend's character with the player.</summary>
    [JsonPropertyName("p")]
    public int Intimacy { get; set; }
}
