using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>A purchase for money that the player began.</summary>
public sealed class Order
{
    [JsonPropertyName("i")]
    public string Id { get; set; } = "";

    [JsonPropertyName("w"), JsonConverter(typeof(ShortTime))]
    public DateTime When { get; set; }

    /// <summary>The code of what was bought, once it is paid.</summary>
    [JsonPropertyName("p")]
    public string Paid { get; set; } = "";
}
