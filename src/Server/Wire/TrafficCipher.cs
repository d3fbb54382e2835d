using System.Security.Cryptography;
using System.Text;

namespace Server.Wire;

/// <summary>
/// Finds the keys of enciphered sessions. They follow from the vector, which every request carries in the clear, and
/// the server's secret: there is no table to lose when the server starts again.
/// </summary>
public sealed class TrafficCipher(ServerSettings settings)
{
    const int Size = 16;

    readonly TrafficKeys _defaults = new(
        settings.CryptIV,
        settings.CryptServerKey,
        settings.CryptClientKey,
        Backend: []
    );

    public TrafficKeys NewSession() => Derive(RandomNumberGenerator.GetBytes(Size));

    /// <summary>The keys that belong to a request's vector, or none if it is no vector.</summary>
    public TrafficKeys? Find(string vector)
    {
        var bytes = new byte[Size];
        if (!Convert.TryFromBase64String(vector, bytes, out var length) || length != Size)
            return null;
        return bytes.AsSpan().SequenceEqual(settings.CryptIV) ? _defaults : Derive(bytes);
    }

    TrafficKeys Derive(byte[] vector) =>
        new(vector, Key("server", vector), Key("client", vector), Key("backend", vector));

    byte[] Key(string role, byte[] vector) =>
        HKDF.Expand(HashAlgorithmName.SHA256, settings.Secret, Size, [.. Encoding.ASCII.GetBytes(role), .. vector]);
}
