using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Server.Features;

/// <summary>
/// Keeps a row of a long list as its bare numbers, without the zeros at the end: the names would take as much room
/// again. A column keeps its place for good, and a new one comes last. Earlier builds have written the row as a map,
/// which is still read.
/// </summary>
/// <param name="named">The row as a map, out of <see cref="NamedRowJson"/>.</param>
abstract class NumberRow<T>(JsonTypeInfo<T> named, int columns) : JsonConverter<T>
{
    public sealed override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            return JsonSerializer.Deserialize(ref reader, named);
        Span<long> row = stackalloc long[columns];
        for (var column = 0; reader.Read() && reader.TokenType != JsonTokenType.EndArray; column++)
            row[column] = column < columns ? reader.GetInt64() : throw new JsonException("A row is too long.");
        return FromRow(row);
    }

    public sealed override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var number in ToRow(value).AsSpan().TrimEnd(0))
            writer.WriteNumberValue(number);
        writer.WriteEndArray();
    }

    /// <summary>A time or a day that was never set is 0.</summary>
    protected static long Number(DateTime time) => time == default ? 0 : ShortTime.SecondsOf(time);

    protected static long Number(DateOnly day) => day == default ? 0 : ShortDay.DaysOf(day);

    protected static DateTime Time(long number) => number == 0 ? default : ShortTime.TimeOf(number);

    protected static DateOnly Day(long number) => number == 0 ? default : ShortDay.DayOf((int)number);

    protected abstract long[] ToRow(T value);

    protected abstract T FromRow(ReadOnlySpan<long> row);
}
