using System.Security.Cryptography;
using System.Text;

namespace Tamrin.Ralto.Network;

/// <summary>The traffic cipher, AES-128 in CBC mode, and the start code from which a session takes its keys.</summary>
public static class EncryptUtil
{
    const int KeySize = 16;

    public static byte[] Encrypt(string key, string iv, ReadOnlySpan<byte> message)
    {
        using var cipher = CreateCipher(key);
        return cipher.EncryptCbc(message, Convert.FromBase64String(iv));
    }

    public static byte[] Decrypt(string key, string iv, ReadOnlySpan<byte> message)
    {
        using var cipher = CreateCipher(key);
        return cipher.DecryptCbc(message, Convert.FromBase64String(iv));
    }

    /// <summary>The keys that a start code holds, or none if it holds no four keys that the cipher can use.</summary>
    public static CryptKeys? ConvertStartCodeToCryptKeys(string startCode) =>
        DecodeStartCode(startCode, 4) is [var iv, var serverKey, var clientKey, var backendKey]
        && new[] { iv, serverKey, clientKey }.All(IsKey)
            ? new CryptKeys(iv, serverKey, clientKey, backendKey)
            : null;

    /// <summary>What the billing service adds to the address at which the game server hears of a purchase.</summary>
    public static string GetBackendCode(CryptKeys keys) => keys.BackendKey + Uri.EscapeDataString(keys.IV);

    /// <summary>
    /// Unpacks a start code. One character for each piece tells its length and one more the size of a chunk, counted from
    /// the space on; then come the joined pieces, cut into chunks that lie there from the last to the first.
    /// </summary>
    static List<string>? DecodeStartCode(string startCode, int count)
    {
        if (startCode.Length <= 2 * count)
            return null;
        var header = startCode[..(count + 1)].Select(c => c - ' ').ToArray();
        if (header.Any(value => value < 1))
            return null;

        var joined = JoinChunks(startCode[(count + 1)..], header[count]);
        var pieces = new List<string>();
        foreach (var length in header[..count])
        {
            if (length > joined.Length)
                return null;
            pieces.Add(joined[..length]);
            joined = joined[length..];
        }
        return pieces;
    }

    static string JoinChunks(string body, int size)
    {
        var joined = new StringBuilder();
        for (var end = body.Length; end > 0; end -= size)
            joined.Append(body[Math.Max(end - size, 0)..end]);
        return joined.ToString();
    }

    static bool IsKey(string text)
    {
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var length) && length == KeySize;
    }

    static Aes CreateCipher(string key)
    {
        var cipher = Aes.Create();
        cipher.Key = Convert.FromBase64String(key);
        return cipher;
    }
}
