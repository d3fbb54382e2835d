using System.Text.Json;
using Microsoft.Extensions.Logging.Abstractions;
using Server.Storage;

namespace Server.Tests;

/// <summary>A world of its own with a server in this process, and a clock that the test sets.</summary>
public sealed class TestWorld : IAsyncDisposable
{
    GameServer? _server;

    TestWorld(string folder) => Folder = folder;

    public string Folder { get; }

    /// <summary>A Saturday morning.</summary>
    public DateTime Now { get; set; } = new(2026, 4, 4, 9, 0, 0);

    public static async Task<TestWorld> Start(Func<GameServerOptions, GameServerOptions>? change = null)
    {
        var world = new TestWorld(Directory.CreateTempSubdirectory("munyora-").FullName);
        var options = new GameServerOptions
        {
            DataFolder = world.Folder,
            MasterFolder = TestMaster.Folder,
            Clock = () => world.Now,
            Log = Console.Out,
        };
        world._server = await GameServer.Start(change?.Invoke(options) ?? options);
        return world;
    }

    /// <summary>For a start with the developers' shortcuts open.</summary>
    public static GameServerOptions AsDeveloper(GameServerOptions options)
    {
        var settings = JsonSerializer.Serialize(new ServerSettings { Developer = true }, JsonSerializerOptions.Web);
        File.WriteAllText(Path.Combine(options.DataFolder, "server.json"), settings);
        return options;
    }

    /// <summary>Puts a player's document into the world as if the server had stored it some time ago.</summary>
    public async Task Keep(int userId, string mid, byte[] document)
    {
        using var store = new PlayerStore(Path.Combine(Folder, "players.db"), NullLogger.Instance);
        using var turn = await store.TakeTurn();
        store.Save(userId, mid, document);
        turn.Commit();
    }

    public GameClient Client(string mid = "player", bool enciphered = false) => new(Folder, mid, () => Now, enciphered);

    /// <summary>A client that has an account and stands before the home screen.</summary>
    public async Task<GameClient> Enter(string mid = "player", bool enciphered = false)
    {
        var client = Client(mid, enciphered);
        await client.Enter();
        return client;
    }

    public async ValueTask DisposeAsync()
    {
        if (_server != null)
            await _server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
