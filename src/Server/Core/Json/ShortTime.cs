using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>
/// Keeps a time as the seconds since 2024 began, for the rows of long lists: that takes less than half the room of the
/// text, which earlier builds have written and which is still read.
/// </summary>
public sealed class ShortTime : JsonConverter<DateTime>
{
    static readonly DateTime Zero = new(2024, 1, 1);

    public static long SecondsOf(DateTime time) => (long)(time - Zero).TotalSeconds;

    public static DateTime TimeOf(long seconds) => Zero.AddSeconds(seconds);

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Number ? TimeOf(reader.GetInt64()) : reader.GetDateTime();

    public override void Write(Utf8JsonWriter writer, DateTime time, JsonSerializerOptions options) =>
        writer.WriteNumberValue(SecondsOf(time));
}
