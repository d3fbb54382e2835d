using System.Security.Cryptography;

namespace Server.Wire;

/// <summary>The values of one enciphered session, each 16 bytes.</summary>
public sealed record TrafficKeys(byte[] Vector, byte[] Server, byte[] Client, byte[] Backend)
{
    const int ChunkSize = 7;

    public byte[] EncipherReply(ReadOnlySpan<byte> plain) => Cipher(Server).EncryptCbc(plain, Vector);

    public byte[] DecipherRequest(ReadOnlySpan<byte> secret) => Cipher(Client).DecryptCbc(secret, Vector);

    /// <summary>
    /// The four values packed for the client: a header of their lengths and the chunk size, each as one character from
    /// "!" on, then the joined texts cut into chunks and laid down from the last to the first.
    /// </summary>
    public string ToStartCode()
    {
        string[] pieces = [.. new[] { Vector, Server, Client, Backend }.Select(Convert.ToBase64String)];
        var header = pieces.Select(piece => piece.Length).Append(ChunkSize).Select(length => (char)(' ' + length));
        var chunks = string.Concat(pieces).Chunk(ChunkSize).Reverse();
        return string.Concat(header) + string.Concat(chunks.SelectMany(chunk => chunk));
    }

    static Aes Cipher(byte[] key)
    {
        var cipher = Aes.Create();
        cipher.Key = key;
        return cipher;
    }
}
