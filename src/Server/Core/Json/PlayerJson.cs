using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>How a player's record is written: members with their default value are left out.</summary>
[JsonSourceGenerationOptions(
    Converters = [typeof(ClockTime), typeof(StoredPresent), typeof(StoredBond)],
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault
)]
[JsonSerializable(typeof(PlayerRecord))]
sealed partial class PlayerJson : JsonSerializerContext;
