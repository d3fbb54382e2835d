using System.Buffers;
using MessagePack;

namespace Tamrin.Ralto.Network;

/// <summary>Reads a MessagePack map into the same plain maps and lists as <see cref="JsonMap"/>, and writes maps of texts.</summary>
static class MessagePackMap
{
    static readonly MessagePackSecurity Security = MessagePackSecurity.UntrustedData;

    public static Dictionary<string, object?> Read(ReadOnlyMemory<byte> bytes)
    {
        var reader = new MessagePackReader(bytes);
        return ReadMap(ref reader, new KeyNames());
    }

    /// <summary>Texts are written as fixstr, str16 or str32: the server knows no str8.</summary>
    public static byte[] Write(IReadOnlyCollection<KeyValuePair<string, string>> map)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer) { OldSpec = true };
        writer.WriteMapHeader(map.Count);
        foreach (var (key, value) in map)
        {
            writer.Write(key);
            writer.Write(value);
        }
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    static Dictionary<string, object?> ReadMap(ref MessagePackReader reader, KeyNames names)
    {
        Security.DepthStep(ref reader);
        var count = reader.ReadMapHeader();
        var map = new Dictionary<string, object?>(count);
        for (var i = 0; i < count; i++)
        {
            var key = reader.TryReadStringSpan(out var utf8) ? names.Get(utf8) : reader.ReadString()!;
            map[key] = ReadValue(ref reader, names);
        }
        reader.Depth--;
        return map;
    }

    static List<object?> ReadList(ref MessagePackReader reader, KeyNames names)
    {
        Security.DepthStep(ref reader);
        var count = reader.ReadArrayHeader();
        var list = new List<object?>(count);
        for (var i = 0; i < count; i++)
            list.Add(ReadValue(ref reader, names));
        reader.Depth--;
        return list;
    }

    static object? ReadValue(ref MessagePackReader reader, KeyNames names)
    {
        switch (reader.NextMessagePackType)
        {
            case MessagePackType.Map:
                return ReadMap(ref reader, names);
            case MessagePackType.Array:
                return ReadList(ref reader, names);
            case MessagePackType.String:
                return reader.ReadString();
            case MessagePackType.Integer:
                return reader.ReadInt64();
            case MessagePackType.Float:
                return reader.ReadDouble();
            case MessagePackType.Boolean:
                return reader.ReadBoolean();
            default:
                reader.Skip();
                return null;
        }
    }
}
