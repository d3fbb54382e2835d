using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>A mission that one of the player's characters has set for a while.</summary>
public sealed class CharacterWish
{
    [JsonPropertyName("c")]
    public int Character { get; set; }

    [JsonPropertyName("m")]
    public int Mission { get; set; }

    [JsonPropertyName("v")]
    public long Value { get; set; }

    [JsonPropertyName("u")]
    public DateTime Until { get; set; }

    /// <summary>Fulfilled in a battle, whose result has no place to celebrate it.</summary>
    [JsonPropertyName("b")]
    public bool IsUntold { get; set; }
}
