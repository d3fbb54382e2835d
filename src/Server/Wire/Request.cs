using System.Security.Cryptography;
using System.Text;

namespace Server.Wire;

/// <summary>One command as a client sent it, whatever form it travelled in.</summary>
public sealed class Request
{
    const int LongestName = 64;

    readonly Dictionary<string, string> _values;

    /// <param name="values">All posted fields. Those that name the command and the client's versions are taken out.</param>
    public Request(Dictionary<string, string> values)
    {
        _values = values;
        Command = $"{TakeName("c")}/{TakeName("f")}";
        AppVersion = Take("v");
        MasterVersion = Take("mv");
        PackageVersion = Take("ab");
        Take("os");
        SignInToken = Take("DORV_TOKEN");
    }

    /// <summary>Controller and operation, like "Shop/buyAP".</summary>
    public string Command { get; }
    public string AppVersion { get; }
    public string MasterVersion { get; }
    public string PackageVersion { get; }

    /// <summary>The command's own values, with "MID" and "CL_TOKEN". All of it is unchecked outside input.</summary>
    public IReadOnlyDictionary<string, string> Posted => _values;

    /// <summary>The platform's key of the sender; empty before sign-in.</summary>
    public string Mid => Find("MID");

    public string SignInToken { get; }

    /// <summary>
    /// The token that came with the reply before; a request that is sent again carries the same one again.
    /// </summary>
    public string LockToken => Find("CL_TOKEN");

    /// <summary>
    /// The same for two requests only if sender, command and every posted value are the same. The sign-in token is left
    /// out: it may have been renewed before a request was sent again.
    /// </summary>
    public byte[] Digest()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var text in _values.SelectMany(value => new[] { value.Key, value.Value }).Prepend(Command))
        {
            hash.AppendData(BitConverter.GetBytes(text.Length));
            hash.AppendData(Encoding.UTF8.GetBytes(text));
        }
        return hash.GetHashAndReset();
    }

    string Find(string key) => _values.GetValueOrDefault(key, "");

    string Take(string key) => _values.Remove(key, out var value) ? value : "";

    /// <summary>Names go into messages and the log, so nothing but a short word is accepted.</summary>
    string TakeName(string key) =>
        Take(key) is { Length: > 0 and <= LongestName } name && name.All(char.IsAsciiLetterOrDigit)
            ? name
            : throw CommandFailure.InvalidAccess();
}
