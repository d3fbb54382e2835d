using System.Security.Cryptography;

namespace Engine;

/// <summary>The 128-bit name of a package's bytes, as 32 hex digits.</summary>
public static class PackageHash
{
    const int Bytes = 16;

    public static string Of(ReadOnlySpan<byte> package) =>
        Convert.ToHexStringLower(SHA256.HashData(package).AsSpan(0, Bytes));

    /// <summary>Reads the file to its end.</summary>
    public static string Of(Stream package) => Convert.ToHexStringLower(SHA256.HashData(package).AsSpan(0, Bytes));

    public static bool IsHash(string text) => text.Length == 2 * Bytes && text.All(char.IsAsciiHexDigitLower);
}
