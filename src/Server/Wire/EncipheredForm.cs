using System.Buffers;
using System.Text.Json;
using MessagePack;

namespace Server.Wire;

/// <summary>
/// The command in the field "p" as an enciphered MessagePack map, the reply as a MessagePack map of its own with the
/// result in the clear and the rest under "p".
/// </summary>
sealed class EncipheredForm(TrafficCipher cipher) : IWireForm
{
    static readonly string[] Header = ["RESULT_CODE", "RESULT_TITLE", "RESULT_BODY", "RESULT_DIALOG"];

    TrafficKeys? _keys;

    public string ContentType => "application/x-msgpack";

    public Request Read(Dictionary<string, string> fields)
    {
        fields.Remove("i", out var vector);
        fields.Remove("p", out var payload);
        var keys = cipher.Find(vector ?? "") ?? throw CommandFailure.InvalidAccess();
        try
        {
            AddValues(fields, keys.DecipherRequest(Convert.FromBase64String(payload ?? "")));
        }
        catch (Exception)
        {
            // Deciphering and unpacking forged bytes throws many kinds of exceptions, and all mean the same.
            throw CommandFailure.InvalidAccess();
        }
        _keys = keys;
        return new Request(fields);
    }

    public byte[] Write(byte[] reply)
    {
        using var document = JsonDocument.Parse(reply);
        var whole = MessagePackJson.Convert(document.RootElement);
        // A sender whose keys are unknown gets its refusal in the clear.
        return _keys is null ? whole : Wrap(document.RootElement, _keys.EncipherReply(whole));
    }

    static byte[] Wrap(JsonElement reply, byte[] secret)
    {
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes);
        writer.WriteMapHeader(Header.Length + 1);
        foreach (var key in Header)
        {
            writer.Write(key);
            MessagePackJson.Write(ref writer, reply.GetProperty(key));
        }
        writer.Write("p");
        writer.Write(Convert.ToBase64String(secret));
        writer.Flush();
        return bytes.WrittenSpan.ToArray();
    }

    static void AddValues(Dictionary<string, string> fields, byte[] map)
    {
        var reader = new MessagePackReader(map);
        for (var left = reader.ReadMapHeader(); left > 0; left--)
            fields[reader.ReadString() ?? ""] = reader.ReadString() ?? "";
    }
}
