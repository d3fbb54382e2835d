using System.Buffers;
using System.Security.Cryptography;
using System.Text.Json;
using MessagePack;

namespace Server.Tests;

/// <summary>The client's side of the enciphered form: its four values, and how a start code replaces them.</summary>
sealed class Traffic(JsonElement settings)
{
    string _vector = settings.GetProperty("cryptIV").GetString()!;
    string _serverKey = settings.GetProperty("cryptServerKey").GetString()!;
    string _clientKey = settings.GetProperty("cryptClientKey").GetString()!;

    public string BackendKey { get; private set; } = "";

    public static byte[] Pack(Dictionary<string, string> payload)
    {
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes) { OldSpec = true };
        writer.WriteMapHeader(payload.Count);
        foreach (var (key, value) in payload)
        {
            writer.Write(key);
            writer.Write(value);
        }
        writer.Flush();
        return bytes.WrittenSpan.ToArray();
    }

    public Dictionary<string, string> Encipher(byte[] packed)
    {
        var secret = Cipher(_clientKey).EncryptCbc(packed, Convert.FromBase64String(_vector));
        return new() { ["i"] = _vector, ["p"] = Convert.ToBase64String(secret) };
    }

    public JsonElement Decipher(byte[] body)
    {
        var outer = Decode(body);
        foreach (var key in new[] { "RESULT_CODE", "RESULT_TITLE", "RESULT_BODY", "RESULT_DIALOG" })
            _ = outer.GetProperty(key);
        if (!outer.TryGetProperty("p", out var secret))
            return outer;
        var inner = Decode(
            Cipher(_serverKey).DecryptCbc(secret.GetBytesFromBase64(), Convert.FromBase64String(_vector))
        );
        if (inner.TryGetProperty("START_CODE", out var code))
            (_vector, _serverKey, _clientKey, BackendKey) = Unpack(code.GetString()!);
        return inner;
    }

    /// <summary>
    /// A header of four lengths and a chunk size, then the chunks of the joined texts from the last to the first.
    /// </summary>
    static (string Vector, string ServerKey, string ClientKey, string BackendKey) Unpack(string code)
    {
        var numbers = code[..5].Select(letter => letter - 32).ToArray();
        var (body, size) = (code[5..], numbers[4]);
        var first = body.Length % size;
        var joined =
            string.Concat(body[first..].Chunk(size).Select(chunk => new string(chunk)).Reverse()) + body[..first];
        return (Piece(0), Piece(1), Piece(2), Piece(3));

        string Piece(int index) => joined.Substring(numbers[..index].Sum(), numbers[index]);
    }

    static JsonElement Decode(byte[] bytes) => JsonElement.Parse(MessagePackSerializer.ConvertToJson(bytes));

    static Aes Cipher(string key)
    {
        var cipher = Aes.Create();
        cipher.Key = Convert.FromBase64String(key);
        return cipher;
    }
}
