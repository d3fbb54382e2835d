using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>One message on a battle's socket.</summary>
public sealed record BattleFrame(
    [property: JsonPropertyName("poolID")] int PoolId = 0,
    [property: JsonPropertyName("gameID")] int GameId = 0,
    string Mid = "",
    string Cmd = "",
    string Msg = "",
    BoardState? Data = null
)
{
    /// <summary>Several times the size of a frame with a full board.</summary>
    public const int MaxBytes = 2048;

    static readonly JsonSerializerOptions Form = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectNullableAnnotations = true,
    };

    /// <summary>None for anything that no game sends.</summary>
    public static BattleFrame? Read(ReadOnlySpan<byte> json)
    {
        try
        {
            var frame = JsonSerializer.Deserialize<BattleFrame>(json, Form);
            return frame?.Data?.IsPossible() == false ? null : frame;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this, Form);
}
