using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>One gift and the friend at the other end.</summary>
public sealed class FriendGift
{
    [JsonPropertyName("f")]
    public int Friend { get; set; }

    [JsonPropertyName("w"), JsonConverter(typeof(ShortTime))]
    public DateTime When { get; set; }
}
