namespace Tamrin.Ralto.Network;

/// <summary>The values of the traffic cipher, each the Base64 text of 16 bytes.</summary>
/// <param name="IV">The start value of both directions, which also travels in the clear.</param>
/// <param name="ServerKey">Deciphers replies.</param>
/// <param name="ClientKey">Enciphers requests.</param>
/// <param name="BackendKey">Proves to the server that a purchase began in this session.</param>
public sealed record CryptKeys(string IV, string ServerKey, string ClientKey, string BackendKey)
{
    // The generated ToString would write the keys to the log.
    public override string ToString() => nameof(CryptKeys);
}
