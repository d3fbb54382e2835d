using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>Times are kept in whole seconds of the server's clock, which knows no zone.</summary>
sealed class ClockTime : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        DateTime.ParseExact(reader.GetString()!, "s", CultureInfo.InvariantCulture);

    public override void Write(Utf8JsonWriter writer, DateTime time, JsonSerializerOptions options) =>
        writer.WriteStringValue(time.ToString("s", CultureInfo.InvariantCulture));
}
