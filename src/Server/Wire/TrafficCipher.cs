using System.Security.Cryptography;
using System.Text;

namespace Server.Wire;

/// <summary>
/// Finds the keys of enciphered sessions. They follow from the vector, which every request carries in the clear, and the
/// server's secret: there is no table to lose when the server starts again.
/// </summary>
public sealed class TrafficCipher(ServerSettings settings)
{
    const int Size = 16;

    readonly byte[] _secret = Convert.FromBase64String(settings.Secret);

    readonly TrafficKeys _defaults = new(
        Convert.FromBase64String(settings.CryptIV),
        Convert.FromBase64String(settings.CryptServerKey),
        Convert.FromBase64String(settings.CryptClientKey),
        Backend: []
    );

    public TrafficKeys NewSession() => Derive(RandomNumberGenerator.GetBytes(Size));

    /// <summary>The keys that belong to a request's vector, or none if it is no vector.</summary>
    public TrafficKeys? Find(string vector)
    {
        if (vector == settings.CryptIV)
            return _defaults;
        var bytes = new byte[Size];
        return Convert.TryFromBase64String(vector, bytes, out var length) && length == Size ? Derive(bytes) : null;
    }

    TrafficKeys Derive(byte[] vector) =>
        new(vector, Key("server", vector), Key("client", vector), Key("backend", vector));

    byte[] Key(string role, byte[] vector) =>
        HKDF.Expand(HashAlgorithmName.SHA256, _secret, Size, [.. Encoding.ASCII.GetBytes(role), .. vector]);
}
