using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// What client and server of one world share, and the few choices of whoever runs the server. Made at the first start
/// and kept as one flat record in "server.json", so that a client can read it without this assembly.
/// </summary>
public sealed record ServerSettings
{
    const string FileName = "server.json";
    const int SecretSize = 32;
    const int KeySize = 16;
    const int MaxHoursAhead = 100_000;

    /// <summary>People edit the file: remarks and trailing commas are welcome.</summary>
    static readonly JsonSerializerOptions Form = new(JsonSerializerDefaults.Web)
    {
        AllowDuplicateProperties = false,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectNullableAnnotations = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>
    /// The world's random name. The server sends it on "/alive", so a game knows that it has the right one.
    /// </summary>
    public string World { get; init; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    /// <summary>
    /// Signs sign-in tokens and billing reports, and the keys of enciphered sessions are derived from it.
    /// </summary>
    public byte[] Secret { get; init; } = RandomNumberGenerator.GetBytes(SecretSize);

    /// <summary>The cipher's vector and keys until a start code brings those of a session.</summary>
    public byte[] CryptIV { get; init; } = RandomNumberGenerator.GetBytes(KeySize);
    public byte[] CryptServerKey { get; init; } = RandomNumberGenerator.GetBytes(KeySize);
    public byte[] CryptClientKey { get; init; } = RandomNumberGenerator.GetBytes(KeySize);

    /// <summary>The wire form that the client uses; the server speaks both.</summary>
    public bool Enciphered { get; init; }

    /// <summary>Opens the developer screens and the controller behind them.</summary>
    public bool Developer { get; init; }

    /// <summary>Moves the time of server and platform forward, in a developer's world only.</summary>
    public int HoursAhead { get; init; }

    /// <summary>Where the game gets the stories of its theatre, such as "http://host/demo/adv/"; empty: from here.</summary>
    public string ScriptServer { get; init; } = "";

    /// <summary>The port to listen on; 0: any, and the same again for a server that dies beside a running game.</summary>
    public ushort Port { get; init; }

    /// <summary>The oldest version of the game that may play; empty: every version.</summary>
    public string LeastAppVersion { get; init; } = "";

    /// <summary>
    /// Reads the file, and writes it anew if it lacks a value, as at the first start and after an update. Only the server
    /// does that.
    /// </summary>
    public static ServerSettings Open(string dataFolder)
    {
        var path = Path.Combine(dataFolder, FileName);
        var known = File.Exists(path) ? File.ReadAllText(path) : "{}";
        var settings = Parse(known, path);
        var complete = JsonSerializer.SerializeToNode(settings, Form)!.AsObject();
        var present = JsonSerializer.Deserialize<JsonObject>(known, Form);
        if (complete.Any(value => present?.ContainsKey(value.Key) != true))
            WholeFile.Write(path, Encoding.UTF8.GetBytes(complete.ToJsonString(Form)));
        return settings;
    }

    /// <summary>Reads the file and leaves it as it is.</summary>
    public static ServerSettings Read(string dataFolder)
    {
        var path = Path.Combine(dataFolder, FileName);
        return Parse(File.ReadAllText(path), path);
    }

    static ServerSettings Parse(string text, string path)
    {
        try
        {
            var settings = JsonSerializer.Deserialize<ServerSettings>(text, Form) ?? new ServerSettings();
            if (settings.LeastAppVersion != "" && !Version.TryParse(settings.LeastAppVersion, out _))
                throw new JsonException("leastAppVersion is neither empty nor a version like 1.2.0.");
            if (settings.HoursAhead is < 0 or > MaxHoursAhead)
                throw new JsonException($"hoursAhead is not between 0 and {MaxHoursAhead}.");
            byte[][] keys = [settings.CryptIV, settings.CryptServerKey, settings.CryptClientKey];
            return settings.Secret.Length >= SecretSize && keys.All(key => key.Length == KeySize)
                ? settings
                : throw new JsonException("A secret or a key has a wrong length. Without its line a new one is made.");
        }
        catch (JsonException mistake)
        {
            var reason = mistake.LineNumber is { } line ? $"line {line + 1} can't be read." : mistake.Message;
            throw new InvalidDataException(
                $"{path}: {reason} Mend it, or remove the file: all saves stay, only its own choices are lost.",
                mistake
            );
        }
    }

    // The generated ToString would print the secrets into a log.
    public override string ToString() => $"{nameof(ServerSettings)} of world {World}";
}
