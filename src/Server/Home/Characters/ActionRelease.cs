using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>A character that has grown so fond of the player that it does something new. The player hears of it once.</summary>
public sealed class ActionRelease
{
    [JsonPropertyName("c")]
    public int Character { get; set; }

    [JsonPropertyName("l")]
    public int Level { get; set; }
}
