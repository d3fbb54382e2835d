using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>
/// A character has reached an intimacy level that unlocks a new action. The home screen announces it once.
/// </summary>
public sealed class ActionRelease
{
    [JsonPropertyName("c")]
    public int Character { get; set; }

    [JsonPropertyName("l")]
    public int Level { get; set; }
}
