using System.Text.Json;
using Server;
using Server.Features;

namespace App;

/// <summary>
/// "--as NAME": the game begins as a prepared player, anew at each start. That player has an account and a folder of
/// its own, so nobody's progress is overwritten.
/// </summary>
sealed class PreparedStart(string name)
{
    /// <summary>The platform's key of the player, and the name of the player's folder.</summary>
    public string Mid { get; } = PreparedPlayer.MidOf(name);

    /// <summary>The names that "--as" accepts.</summary>
    public static string[] Names =>
        [
            .. Directory
                .EnumerateFiles(Path.Combine(ContentSource.Written, "master", "players"), "*.json")
                .Select(file => Path.GetFileNameWithoutExtension(file))
                .Order(),
        ];

    /// <summary>Has the world's running server make the account. Returns why it wouldn't, or none if it did.</summary>
    public string? MakeAccount(string world)
    {
        var settings = Path.Combine(world, "server.json");
        if (!ServerSettings.Read(world).Developer)
            return $"--as works only in a developer's world: set \"developer\": true in {settings}.";
        try
        {
            var port = File.ReadAllText(Path.Combine(world, "server.port"));
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            using var form = new FormUrlEncodedContent([
                new("c", "Test"),
                new("f", "preparePlayer"),
                new("NAME", name),
            ]);
            using var answer = http.Send(
                new(HttpMethod.Post, $"http://127.0.0.1:{port.Trim()}/app/ni.php") { Content = form }
            );
            using var reply = JsonDocument.Parse(answer.EnsureSuccessStatusCode().Content.ReadAsStream());
            return reply.RootElement.GetProperty("RESULT_CODE").GetInt32() == 0
                ? null
                : $"The running server refuses --as {name}; it may have started before {settings} or the tables changed.";
        }
        catch (HttpRequestException error)
        {
            return $"The server doesn't answer --as {name}: {error.Message}";
        }
    }
}
