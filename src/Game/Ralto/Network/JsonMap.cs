using System.Text.Json;

namespace Tamrin.Ralto.Network;

/// <summary>Reads a JSON object into plain maps and lists: texts, 64-bit integers, doubles, booleans and null.</summary>
static class JsonMap
{
    /// <summary>Most numbers of a reply are flags, levels and small counts, so their boxes are shared.</summary>
    static readonly object[] SmallNumbers = [.. Enumerable.Range(0, 256).Select(static number => (object)(long)number)];

    public static Dictionary<string, object?> Read(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        reader.Read();
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new FormatException("a reply must be a JSON object");

        var map = ReadMap(ref reader, new KeyNames());
        reader.Read();
        return map;
    }

    /// <param name="size">How many keys the map will probably have.</param>
    static Dictionary<string, object?> ReadMap(ref Utf8JsonReader reader, KeyNames names, int size = 0)
    {
        var map = new Dictionary<string, object?>(size);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var key = reader.ValueIsEscaped ? reader.GetString()! : names.Get(reader.ValueSpan);
            reader.Read();
            map[key] = ReadValue(ref reader, names);
        }
        return map;
    }

    static List<object?> ReadList(ref Utf8JsonReader reader, KeyNames names)
    {
        var list = new List<object?>();
        // The rows of a list have the same keys.
        var size = 0;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            var value = ReadValue(ref reader, names, size);
            size = (value as Dictionary<string, object?>)?.Count ?? 0;
            list.Add(value);
        }
        return list;
    }

    static object? ReadValue(ref Utf8JsonReader reader, KeyNames names, int size = 0) =>
        reader.TokenType switch
        {
            JsonTokenType.StartObject => ReadMap(ref reader, names, size),
            JsonTokenType.StartArray => ReadList(ref reader, names),
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number => ReadNumber(ref reader),
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            _ => null,
        };

    static object ReadNumber(ref Utf8JsonReader reader)
    {
        if (!reader.TryGetInt64(out var number))
            return reader.GetDouble();
        return (ulong)number < (ulong)SmallNumbers.Length ? SmallNumbers[number] : number;
    }
}
