using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>Something that waits in the present box. A new member needs its column in <see cref="StoredPresent"/>.</summary>
public sealed class Present
{
    [JsonPropertyName("i")]
    public int Id { get; set; }

    [JsonPropertyName("t")]
    public ObjectType Type { get; set; }

    /// <summary>Which character, furniture, item or sweets, or the friend who begs.</summary>
    [JsonPropertyName("o")]
    public int ObjectId { get; set; }

    [JsonPropertyName("a")]
    public int Amount { get; set; }

    [JsonPropertyName("r")]
    public PresentReason Reason { get; set; }

    /// <summary>The friend who sent it, or 0.</summary>
    [JsonPropertyName("f")]
    public int Friend { get; set; }

    [JsonPropertyName("w"), JsonConverter(typeof(ShortTime))]
    public DateTime When { get; set; }

    /// <summary>Several presents were joined into this one, because the box was full.</summary>
    [JsonPropertyName("b")]
    public bool IsBundle { get; set; }

    /// <summary>A friend's heart brings coins to whoever takes it soon.</summary>
    [JsonIgnore]
    public bool IsFriendsHeart => Type == ObjectType.Heart && Friend != 0;

    /// <summary>So many of the thing that the present holds.</summary>
    public Reward Thing(int amount) =>
        new()
        {
            Type = Type,
            Id = ObjectId,
            Amount = amount,
        };
}
