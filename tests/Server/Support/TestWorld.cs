using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server.Features;
using Server.Storage;

namespace Server.Tests;

/// <summary>A world of its own with a server in this process, and a clock that the test sets.</summary>
public sealed class TestWorld : IAsyncDisposable
{
    readonly FakeTimeProvider _clock = new(new DateTimeOffset(2026, 4, 4, 9, 0, 0, TimeSpan.Zero));
    readonly GameServerOptions _options;

    TestWorld(string folder, Func<GameServerOptions, GameServerOptions>? change)
    {
        var options = new GameServerOptions
        {
            DataFolder = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName,
            MasterFolder = TestMaster.Folder,
            PackageFolder = Path.Combine(folder, "packages"),
            PictureFolder = Path.Combine(folder, "pictures"),
            Clock = _clock,
            Seed = 1,
            ExtraFeatures = typeof(ProbeController).Assembly,
            Log = Console.Out,
        };
        Folder = folder;
        options = change?.Invoke(options) ?? options;
        // Reading the tables takes longer than all else at a start. Nothing changes them, so all worlds share them.
        _options = options.MasterFolder == TestMaster.Folder ? options with { Tables = TestMaster.Data } : options;
    }

    /// <summary>Holds the folders "data", "packages" and "pictures".</summary>
    public string Folder { get; }

    public GameServer Server { get; private set; } = null!;

    /// <summary>A Saturday morning, until the test sets it. It may go backwards.</summary>
    public DateTime Now
    {
        get => _clock.GetLocalNow().DateTime;
        set => _clock.AdjustTime(new DateTimeOffset(value.Ticks, TimeSpan.Zero));
    }

    /// <summary>Lets time pass. Unlike a change of <see cref="Now"/>, this makes the server's timers go off.</summary>
    public void Pass(TimeSpan time) => _clock.Advance(time);

    public static async Task<TestWorld> Start(
        Func<GameServerOptions, GameServerOptions>? change = null,
        DateTime? now = null
    )
    {
        var world = new TestWorld(Directory.CreateTempSubdirectory("munyora-").FullName, change);
        world.Server = await GameServer.Start(world._options);
        world.Now = now ?? world.Now;
        return world;
    }

    /// <summary>For a start with the developers' shortcuts open.</summary>
    public static GameServerOptions AsDeveloper(GameServerOptions options) =>
        With(options, """{ "developer": true }""");

    /// <summary>For a test that counts presents: no simulated friend sends any.</summary>
    public static GameServerOptions WithoutFriendsHearts(GameServerOptions options) =>
        options with
        {
            MasterFolder = TestMaster.CopyWith(options.DataFolder, "friends.json", "\"sendsHearts\": true,", ""),
        };

    /// <summary>For a start with settings of its own.</summary>
    public static GameServerOptions With(GameServerOptions options, string settings)
    {
        File.WriteAllText(Path.Combine(options.DataFolder, "server.json"), settings);
        return options;
    }

    /// <summary>Puts a player's document into the world as if the server had stored it some time ago.</summary>
    public async Task Keep(int userId, string mid, byte[] document)
    {
        await Server.DisposeAsync();
        using (var store = new PlayerStore(Path.Combine(_options.DataFolder, "players.db"), NullLogger.Instance))
        {
            using var transaction = await store.BeginTransaction();
            store.Save(userId, mid, document);
            transaction.Commit();
        }
        Server = await GameServer.Start(_options);
    }

    public async Task Restart()
    {
        await Server.DisposeAsync();
        Server = await GameServer.Start(_options);
    }

    /// <summary>Fails, because this world has its server.</summary>
    public Task StartAnother() => GameServer.Start(_options);

    public string Read(string path) => File.ReadAllText(Path.Combine(Folder, path));

    public void Write(string path, string text)
    {
        var file = new FileInfo(Path.Combine(Folder, path));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, text);
    }

    public GameClient Client(string mid = "player", bool enciphered = false) =>
        new(_options.DataFolder, mid, () => Now, enciphered);

    /// <summary>A client that has an account and stands before the home screen. It has the tutorial behind it.</summary>
    public async Task<GameClient> Enter(string mid = "player", bool enciphered = false)
    {
        if (await Server.ReadPlayer(mid) is null)
            await Server.PreparePlayer(new PreparedPlayer(), mid);
        var client = Client(mid, enciphered);
        await client.Enter();
        return client;
    }

    /// <summary>The same as a prepared player, such as "regular".</summary>
    public async Task<GameClient> EnterAs(string player) => await Enter(await Server.PreparePlayer(player));

    /// <summary>The same as a new player whose record was changed.</summary>
    public async Task<GameClient> EnterWith(Action<PlayerRecord> change)
    {
        var record = new PreparedPlayer().ToRecord(TestMaster.Data, PlayerStore.FirstUserId, "player", Now);
        change(record);
        await Keep(record.UserId, record.Mid, record.Save());
        return await Enter();
    }

    /// <summary>What the server has stored of a player.</summary>
    public async Task<PlayerRecord> Stored(string mid) => (await Server.ReadPlayer(mid))!;

    public Task<PlayerRecord> Stored(GameClient player) => Stored(player.Mid);

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
