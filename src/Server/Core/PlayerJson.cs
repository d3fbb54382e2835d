using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>How a player's record is written: values that say nothing are left out.</summary>
[JsonSourceGenerationOptions(
    Converters = [typeof(ClockTime)],
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault
)]
[JsonSerializable(typeof(PlayerRecord))]
sealed partial class PlayerJson : JsonSerializerContext;
