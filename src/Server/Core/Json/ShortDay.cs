using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>Keeps a day as the days since 2024 began, as <see cref="ShortTime"/> does with a time.</summary>
public sealed class ShortDay : JsonConverter<DateOnly>
{
    static readonly DateOnly Zero = new(2024, 1, 1);

    public static int DaysOf(DateOnly day) => day.DayNumber - Zero.DayNumber;

    public static DateOnly DayOf(int days) => Zero.AddDays(days);

    public override DateOnly Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Number
            ? DayOf(reader.GetInt32())
            : DateOnly.FromDateTime(reader.GetDateTime());

    public override void Write(Utf8JsonWriter writer, DateOnly day, JsonSerializerOptions options) =>
        writer.WriteNumberValue(DaysOf(day));
}
