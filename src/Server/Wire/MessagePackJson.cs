/*
 * Turns a parsed JSON value into MessagePack bytes. Convert sets up a buffer and a writer, and
 * Write walks the value, calling itself for entries and items. EncipheredForm also calls Write by
 * itself, to put single values into a map that it has begun.
 */
using System.Buffers;
using System.Text.Json;
using MessagePack;

namespace Server.Wire;

/// <summary>Writes JSON values as MessagePack.</summary>
static class MessagePackJson
{
    public static byte[] Convert(JsonElement value)
    {
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes);
        Write(ref writer, value);
        // The writer holds bytes back until it is flushed; without this the buffer could lack the
        // end.
        writer.Flush();
        return bytes.WrittenSpan.ToArray();
    }

    /// <summary>
    /// The writer is a struct that keeps its own position, so it goes by reference through the
    /// recursion.
    /// </summary>
    public static void Write(ref MessagePackWriter writer, JsonElement value)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                // MessagePack puts the count before the entries, so it must match what the loop
                // writes.
                writer.WriteMapHeader(value.GetPropertyCount());
                foreach (var entry in value.EnumerateObject())
                {
                    writer.Write(entry.Name);
                    Write(ref writer, entry.Value);
                }
                break;
            case JsonValueKind.Array:
                writer.WriteArrayHeader(value.GetArrayLength());
                foreach (var item in value.EnumerateArray())
                    Write(ref writer, item);
                break;
            case JsonValueKind.String:
                writer.Write(value.GetString());
                break;
            // Tried before the general case: 5 stays an integer, while 0.5 or a number beyond the
            // range of a long goes on as a double.
            case JsonValueKind.Number when value.TryGetInt64(out var whole):
                writer.Write(whole);
                break;
            case JsonValueKind.Number:
                writer.Write(value.GetDouble());
                break;
            case JsonValueKind.True or JsonValueKind.False:
                writer.Write(value.GetBoolean());
                break;
            default:
                writer.WriteNil();
                break;
        }
    }
}
