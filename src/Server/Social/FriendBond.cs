using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>What the player did for or asked of one friend. A new member needs its column in <see cref="StoredBond"/>.</summary>
public sealed class FriendBond
{
    static readonly TimeSpan HeartRest = TimeSpan.FromHours(1);
    static readonly TimeSpan BegRest = TimeSpan.FromHours(4);

    [JsonPropertyName("h"), JsonConverter(typeof(ShortTime))]
    public DateTime HeartSent { get; set; }

    /// <summary>When the first heart of the last day with hearts was sent; a simulated friend answers that one.</summary>
    [JsonPropertyName("f"), JsonConverter(typeof(ShortTime))]
    public DateTime FirstHeartSent { get; set; }

    [JsonPropertyName("b"), JsonConverter(typeof(ShortTime))]
    public DateTime Begged { get; set; }

    /// <summary>
    /// The last days on which the friend's character got a candy, was stroked, and on which gifts were sent.
    /// </summary>
    [JsonPropertyName("c"), JsonConverter(typeof(ShortDay))]
    public DateOnly CandyGiven { get; set; }

    [JsonPropertyName("t"), JsonConverter(typeof(ShortDay))]
    public DateOnly Stroked { get; set; }

    [JsonPropertyName("g"), JsonConverter(typeof(ShortDay))]
    public DateOnly GiftsSent { get; set; }

    [JsonPropertyName("n")]
    public int GiftCount { get; set; }

    /// <summary>The intimacy points of the friend's character with the player.</summary>
    [JsonPropertyName("p")]
    public int Intimacy { get; set; }

    /// <summary>How long the next heart has to wait.</summary>
    public int HeartRestSeconds(DateTime now) => Rests.SecondsLeft(HeartSent, HeartRest, now);

    /// <summary>How long it takes until the friend may be begged again.</summary>
    public int BegRestSeconds(DateTime now) => Rests.SecondsLeft(Begged, BegRest, now);

    /// <summary>No rest runs and no daily limit has been touched, so that forgetting the bond lifts none of them.</summary>
    public bool IsIdle(DateTime now) =>
        HeartRestSeconds(now) + BegRestSeconds(now) == 0
        && new[] { CandyGiven, Stroked, GiftsSent }.All(day => DateOnly.FromDateTime(now).IsNewSince(day));

    public void NoteHeart(DateTime now)
    {
        if (FirstHeartSent.Date != now.Date)
            FirstHeartSent = now;
        HeartSent = now;
    }
}
