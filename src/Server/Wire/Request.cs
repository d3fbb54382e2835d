using System.Security.Cryptography;
using System.Text;

namespace Server.Wire;

/// <summary>One command as a client sent it, whatever form it travelled in.</summary>
public sealed class Request
{
    readonly Dictionary<string, string> _values;

    /// <param name="values">Everything that came: what the command wants, and the few values that say what it is.</param>
    public Request(Dictionary<string, string> values)
    {
        _values = values;
        Controller = Take("c");
        Operation = Take("f");
        AppVersion = Take("v");
        MasterVersion = Take("mv");
        PackageVersion = Take("ab");
        Take("os");
        SignInToken = Take("DORV_TOKEN");
        Post = new PostValues(values);
    }

    public string Controller { get; }
    public string Operation { get; }
    public string AppVersion { get; }
    public string MasterVersion { get; }
    public string PackageVersion { get; }
    public PostValues Post { get; }

    /// <summary>The platform's name for the sender; empty before sign-in.</summary>
    public string Mid => Find("MID");

    public string SignInToken { get; }

    /// <summary>The token that came with the reply before; a request that is sent again carries the same one again.</summary>
    public string LockToken => Find("CL_TOKEN");

    /// <summary>
    /// The same for two requests only if sender, command and every posted value are the same. The sign-in is none of them:
    /// it may have been renewed before a request was sent again.
    /// </summary>
    public byte[] Digest()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (
            var text in _values
                .SelectMany(value => new[] { value.Key, value.Value })
                .Prepend(Operation)
                .Prepend(Controller)
        )
        {
            hash.AppendData(BitConverter.GetBytes(text.Length));
            hash.AppendData(Encoding.UTF8.GetBytes(text));
        }
        return hash.GetHashAndReset();
    }

    string Find(string key) => _values.GetValueOrDefault(key, "");

    string Take(string key) => _values.Remove(key, out var value) ? value : "";
}
