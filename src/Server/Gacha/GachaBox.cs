using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>What the player has drawn from a gacha box since it was last filled, by character.</summary>
public sealed class GachaBox
{
    [JsonPropertyName("b")]
    public int Box { get; set; }

    [JsonPropertyName("d")]
    public Dictionary<int, int> Drawn { get; set; } = [];

    /// <summary>The calendar's week of the last draw.</summary>
    [JsonPropertyName("w")]
    public int Week { get; set; }
}
