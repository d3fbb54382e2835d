using System.Globalization;

namespace Tamrin.Ralto.Network;

/// <summary>The two forms in which a command travels to the server.</summary>
static class RequestForm
{
    /// <summary>Whether the plain form may be used: its tokens lie open, so it leaves this machine only over https.</summary>
    public static bool CanGoPlain(string url) => new Uri(url) is { IsLoopback: true } or { Scheme: "https" };

    /// <summary>Everything as a field of its own; the reply is JSON.</summary>
    public static HttpRequestMessage CreateRequestPlain(string url, NetRequest request, ClientVersions versions) =>
        Create(url, [.. request.Post.Texts, .. FieldsOf(versions), new("c", request.Controller), new("f", request.Op)]);

    /// <summary>The command and its parameters enciphered in one field; the reply is MessagePack.</summary>
    public static HttpRequestMessage CreateRequestViaRaltoEncrypt(
        string url,
        NetRequest request,
        ClientVersions versions,
        CryptKeys keys
    )
    {
        var payload = new Dictionary<string, string> { ["c"] = request.Controller, ["f"] = request.Op };
        foreach (var (key, value) in request.Post.Texts)
            payload[key] = value;
        var secret = EncryptUtil.Encrypt(keys.ClientKey, keys.IV, MessagePackMap.Write(payload));

        var message = Create(url, [.. FieldsOf(versions), new("i", keys.IV), new("p", Convert.ToBase64String(secret))]);
        message.Headers.Add("Accept-ViewType", "7");
        return message;
    }

    static HttpRequestMessage Create(string url, IEnumerable<KeyValuePair<string, string>> fields) =>
        new(HttpMethod.Post, url) { Content = new FormUrlEncodedContent(fields) };

    static KeyValuePair<string, string>[] FieldsOf(ClientVersions versions) =>
        [
            new("v", versions.App),
            new("mv", versions.MasterData.ToString(CultureInfo.InvariantCulture)),
            new("ab", versions.AssetBundles),
            new("os", "a"),
        ];
}
