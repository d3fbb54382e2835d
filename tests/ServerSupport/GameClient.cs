using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Server.Tests;

/// <summary>
/// A client made from the rules of the wire alone: it knows the two files through which a server is found, and nothing
/// of the server's code. It keeps what a game keeps between commands: lock token, versions and the keys of its session.
/// </summary>
public sealed class GameClient : IDisposable
{
    static readonly TimeSpan TokenLife = TimeSpan.FromHours(6);

    readonly HttpClient _http = new();
    readonly Func<DateTime> _clock;
    readonly byte[] _secret;
    readonly Traffic? _traffic;

    public GameClient(string dataFolder, string mid, Func<DateTime> clock, bool enciphered = false)
    {
        using var file = File.OpenRead(Path.Combine(dataFolder, "server.json"));
        using var settings = JsonDocument.Parse(file);
        _http.BaseAddress = new Uri($"http://127.0.0.1:{File.ReadAllText(Path.Combine(dataFolder, "server.port"))}/");
        World = settings.RootElement.GetProperty("world").GetString()!;
        _secret = settings.RootElement.GetProperty("secret").GetBytesFromBase64();
        _traffic = enciphered ? new Traffic(settings.RootElement) : null;
        _clock = clock;
        Mid = mid;
    }

    public HttpClient Http => _http;

    /// <summary>The name by which the server must greet.</summary>
    public string World { get; }

    public string Mid { get; }

    /// <summary>Came with the last reply and goes out with the next command of the game.</summary>
    public string LockToken { get; set; } = "";

    /// <summary>"v", "mv" and "ab": the versions of game, tables and packages that the client has.</summary>
    public Dictionary<string, string> Versions { get; } =
        new()
        {
            ["v"] = "1.0",
            ["mv"] = "0",
            ["ab"] = "",
            ["os"] = "a",
        };

    /// <summary>The road from the launch to the door of the home screen.</summary>
    public async Task Enter()
    {
        await Send("Title/getStartCode");
        await Send("PlexonApi/authorization", ("PROVIDER_ID", 1));
        Versions["ab"] = (await Send("Title/getAssetBundleInfo")).Text("ASSETBUNDLE_VERSION");
        var isKnown = (await Send("Title/checkAccount")).Int("IS_USER") == 1;
        await Send(
            isKnown ? "Title/updateAccount" : "Title/createAccount",
            ("PROVIDER_ID", 1),
            ("OS_INFORMATION", "test")
        );
        Versions["mv"] = (await Send("Title/getMasterData")).Text("MASTER_VERSION");
    }

    /// <summary>Sends a command, named like "Shop/buyAP"; a refusal is an exception.</summary>
    public async Task<GameReply> Send(string command, params (string Key, object Value)[] values)
    {
        var reply = await Try(command, values);
        return reply.Code == 0
            ? reply
            : throw new InvalidOperationException($"{command} was refused with {reply.Code}: {reply.Message}");
    }

    /// <summary>Sends a command that the server may refuse. A value given here goes before the client's own.</summary>
    public async Task<GameReply> Try(string command, params (string Key, object Value)[] values)
    {
        var isTitle = command.StartsWith("Title/") || command == "PlexonApi/authorization";
        var post = new Dictionary<string, string> { ["MID"] = Mid, ["DORV_TOKEN"] = SignIn() };
        if (!isTitle && LockToken != "")
            post["CL_TOKEN"] = LockToken;
        foreach (var (key, value) in values)
            post[key] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        var reply = await Post(isTitle ? "app/ni.php" : "app/i.php", command, post);
        LockToken = reply.LockToken;
        return reply;
    }

    /// <summary>The values for a command, from a text like "ITEM_ID=1&amp;ITEM_CODE=coin_01".</summary>
    public static (string Key, object Value)[] Values(string text) =>
        [
            .. text.Split('&', StringSplitOptions.RemoveEmptyEntries)
                .Select(value => value.Split('='))
                .Select(pair => (pair[0], (object)pair[1])),
        ];

    public async Task<GameReply> Post(string address, string command, IReadOnlyDictionary<string, string> post)
    {
        var (controller, operation) = (command[..command.IndexOf('/')], command[(command.IndexOf('/') + 1)..]);
        var payload = new Dictionary<string, string>(post) { ["c"] = controller, ["f"] = operation };
        return await Post(address, _traffic is null ? payload : _traffic.Encipher(Traffic.Pack(payload)));
    }

    /// <summary>Sends what an enciphered command holds, whether it is one or not.</summary>
    public Task<GameReply> PostPacked(string address, byte[] packed) => Post(address, _traffic!.Encipher(packed));

    async Task<GameReply> Post(string address, Dictionary<string, string> fields)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address)
        {
            Content = new FormUrlEncodedContent(fields.Concat(Versions)),
        };
        if (_traffic is not null)
            request.Headers.Add("Accept-ViewType", "7");
        using var answer = await _http.SendAsync(request);
        var body = await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync();
        return new GameReply(_traffic?.Decipher(body) ?? JsonElement.Parse(body));
    }

    /// <summary>What the platform's sign-in gives to the game.</summary>
    public string SignIn()
    {
        var expiry = $"{(long)(_clock() + TokenLife - DateTime.UnixEpoch).TotalSeconds}";
        return $"{expiry}.{Sign("token", Mid, expiry)}";
    }

    public string Sign(params string[] parts) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(_secret, Encoding.UTF8.GetBytes(string.Join('\n', parts))));

    public void Dispose() => _http.Dispose();
}
