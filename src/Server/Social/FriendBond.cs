using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>What the player did for or asked of one friend.</summary>
public sealed class FriendBond
{
    static readonly TimeSpan HeartRest = TimeSpan.FromHours(1);

    [JsonPropertyName("h")]
    public DateTime HeartSent { get; set; }

    /// <summary>When the first heart of the last day with hearts was sent; a simulated friend answers that one.</summary>
    [JsonPropertyName("f")]
    public DateTime FirstHeartSent { get; set; }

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

    /// <summary>How long the next heart has to wait. One sent in what is now the future doesn't count.</summary>
    public int HeartRestSeconds(DateTime now) =>
        HeartSent > now ? 0 : (int)Math.Ceiling(Math.Max((HeartSent + HeartRest - now).TotalSeconds, 0));

    public void NoteHeart(DateTime now)
    {
        if (FirstHeartSent.Date != now.Date)
            FirstHeartSent = now;
        HeartSent = now;
    }
}
