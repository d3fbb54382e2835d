using System.Text.Json;

namespace Lumo;

/// <summary>
/// What the client must know of its world's server. The server writes the file at its first start; whoever starts the
/// client sees to it that the server has started before.
/// </summary>
public sealed record SharedSettings
{
    /// <summary>People edit the file: remarks and trailing commas are welcome.</summary>
    static readonly JsonSerializerOptions JsonOptions = new(JsonSerializerDefaults.Web)
    {
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    public string CryptIV { get; init; } = "";
    public string CryptServerKey { get; init; } = "";
    public string CryptClientKey { get; init; } = "";

    /// <summary>Whether commands travel enciphered.</summary>
    public bool Enciphered { get; init; }

    /// <summary>Opens the developer screens.</summary>
    public bool Developer { get; init; }

    /// <summary>The address of the server that sends stories; empty: the world's own.</summary>
    public string ScriptServer { get; init; } = "";

    public static SharedSettings Current { get; set; } = new();

    /// <summary>The keys that hold until a start code brings the session's own.</summary>
    public CryptKeys CryptKeys => new(CryptIV, CryptServerKey, CryptClientKey, BackendKey: "");

    public static void Open(string dataFolder) =>
        Current = JsonSerializer.Deserialize<SharedSettings>(
            File.ReadAllText(Path.Combine(dataFolder, "server.json")),
            JsonOptions
        )!;

    // The generated ToString would write the keys to the log.
    public override string ToString() => nameof(SharedSettings);
}
