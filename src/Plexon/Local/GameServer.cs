using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Plexon.Local;

/// <summary>The game server as the platform knows it: where it listens, and the secret that they share.</summary>
sealed class GameServer(PlatformSettings settings)
{
    byte[]? secret;

    public string GameUrl => Root + "app/";
    public string PackageUrl => Root + "asset/";

    string Root => $"http://127.0.0.1:{File.ReadAllText(PortFile).Trim()}/";
    string PortFile => Path.Combine(settings.WorldFolder, "server.port");

    public string PictureUrl(string name) => $"{Root}pictures/{name}";

    /// <summary>The proof that the parts come from the platform.</summary>
    public string Sign(params string[] parts)
    {
        secret ??= ReadSecret();
        return Convert.ToHexStringLower(HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes(string.Join('\n', parts))));
    }

    /// <summary>A world that starts for the first time takes a moment.</summary>
    public async Task WaitUntilItIsThere()
    {
        var pause = TimeSpan.FromMilliseconds(50);
        for (var waited = TimeSpan.Zero; !File.Exists(PortFile); waited += pause)
        {
            if (waited >= settings.Patience)
                throw new PlatformException(
                    Plexon.PlexonSDK.InitializationError.NetworkbackendInitializationError,
                    "The game server has not started."
                );
            await Task.Delay(pause);
        }
    }

    byte[] ReadSecret()
    {
        var shared = JsonNode.Parse(File.ReadAllText(Path.Combine(settings.WorldFolder, "server.json")));
        return Convert.FromBase64String((string)shared!["secret"]!);
    }
}
