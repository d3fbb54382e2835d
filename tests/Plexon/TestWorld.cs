using Server;
using Server.Tests;
using Xunit;

namespace Plexon.Tests;

/// <summary>A world with its game server, and the platform of the one player in it.</summary>
public sealed class TestWorld : IAsyncDisposable
{
    GameServer? _server;
    LocalPlatform? _platform;

    TestWorld(string folder) => Folder = folder;

    public string Folder { get; }

    public string PlayerFolder => Path.Combine(Folder, "player");

    public TestPlayer Player { get; } = new();

    public GameServer Server => _server!;

    /// <summary>What the platform has written about its own troubles.</summary>
    public List<string> Troubles { get; } = [];

    public DateTime Now { get; set; }

    /// <summary>A world in which nothing runs yet, and where it is now.</summary>
    public static TestWorld Make(string? folder = null)
    {
        var world = new TestWorld(folder ?? Directory.CreateTempSubdirectory("munyora-").FullName)
        {
            Now = DateTime.Now,
        };
        PlexonLog.Write = world.Troubles.Add;
        return world;
    }

    public static async Task<TestWorld> Start()
    {
        var world = Make();
        await world.StartServer();
        world.StartGame();
        return world;
    }

    public async Task StartServer() =>
        _server = await GameServer.Start(GameServerOptions.ForWorld(Folder) with { Clock = new TestClock(() => Now) });

    public async Task StopServer() => await Interlocked.Exchange(ref _server, null)!.DisposeAsync();

    /// <summary>Starts the game's side. One that was there before has been killed: only its files remain.</summary>
    public void StartGame(TimeSpan? patience = null) =>
        _platform = new LocalPlatform(
            new()
            {
                WorldFolder = Folder,
                PlayerFolder = PlayerFolder,
                ContentFolder = Path.Combine(GameServerOptions.ForWorld(Folder).MasterFolder, ".."),
                Clock = new TestClock(() => Now),
                Patience = patience ?? TimeSpan.FromSeconds(20),
            },
            Player
        );

    /// <summary>Lets a frame go by.</summary>
    public void Update() => _platform!.Update();

    /// <summary>Makes a request and lets frames go by until its answer has come.</summary>
    public T Ask<T>(Action<Action<T>> request)
    {
        var answers = new List<T>();
        request(answers.Add);
        Assert.Empty(answers);
        var end = DateTime.UtcNow + TimeSpan.FromSeconds(30);
        while (answers.Count == 0 && DateTime.UtcNow < end)
        {
            Update();
            Thread.Sleep(1);
        }
        return Assert.Single(answers);
    }

    /// <summary>Asks for a yes or no, and gives the error of a no.</summary>
    public (int Code, string? Message)? Try(Action<Action<bool, Error?>> request) =>
        Ask<(int, string?)?>(answer =>
            request(
                (isSuccess, error) =>
                {
                    Assert.Equal(isSuccess, error is null);
                    answer(error is null ? null : (error.getCode(), error.getMessage()));
                }
            )
        );

    public void StartSdk() => Assert.Null(Try(InitializeSdk));

    public static void InitializeSdk(Action<bool, Error?> answer)
    {
        using var configuration = new PlexonConfiguration(GameInfo.ApplicationId);
        using var sdk = PlexonSDK.getInstance()!;
        sdk.initialize(configuration, (isSuccess, _, error) => answer(isSuccess, error));
    }

    public AuthManager SignIn(AuthProvider provider = AuthProvider.AuthProviderGuest)
    {
        var auth = AuthManager.getInstance()!;
        Assert.Null(Try(answer => auth.signIn(provider, answer.Invoke)));
        return auth;
    }

    /// <summary>The signed-in player's own connection to the game server, past the title screen.</summary>
    public async Task<GameClient> EnterServer(AuthManager auth)
    {
        var client = new GameClient(Folder, auth.getUserKey()!, () => Now);
        await client.Send("PlexonApi/authorization", ("PROVIDER_ID", 1), ("DORV_TOKEN", auth.getAccessToken()!));
        await client.Enter();
        return client;
    }

    public async ValueTask DisposeAsync()
    {
        _platform?.Dispose();
        if (_server is not null)
            await _server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
