using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>
/// Signs with the secret that the server shares with the platform side of the client: lower-case hex of HMAC-SHA256
/// over the parts, joined by line feeds.
/// </summary>
public sealed class Signer(ServerSettings settings)
{
    public string Sign(params ReadOnlySpan<string> parts) =>
        Convert.ToHexStringLower(
            HMACSHA256.HashData(settings.Secret, Encoding.UTF8.GetBytes(string.Join('\n', parts!)))
        );

    public bool Proves(string signature, params ReadOnlySpan<string> parts) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign(parts)));

    /// <summary>
    /// A sign-in token is "EXPIRY.SIGNATURE", the signature being that of "token", the user key and EXPIRY: seconds
    /// since 1970-01-01 00:00:00, both read off the server's clock, because the client compares them with the server's
    /// time.
    /// </summary>
    public bool ProvesSignIn(string token, string mid, DateTime now)
    {
        var dot = token.IndexOf('.');
        return dot > 0
            && long.TryParse(token.AsSpan(0, dot), NumberStyles.None, CultureInfo.InvariantCulture, out var expiry)
            && expiry > (now - DateTime.UnixEpoch).TotalSeconds
            && Proves(token[(dot + 1)..], "token", mid, token[..dot]);
    }
}
