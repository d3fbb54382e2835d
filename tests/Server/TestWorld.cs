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
            MasterFolder = ContentFolder,
            Clock = () => world.Now,
            Log = Console.Out,
        };
        world._server = await GameServer.Start(change?.Invoke(options) ?? options);
        return world;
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

    static string ContentFolder
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (!Directory.Exists(Path.Combine(folder.FullName, "src")))
                folder = folder.Parent!;
            return Path.Combine(folder.FullName, "content", "master");
        }
    }
}
