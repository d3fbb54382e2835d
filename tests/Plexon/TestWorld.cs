using Microsoft.Extensions.Time.Testing;
using Server;
using Server.Master;
using Server.Tests;
using Xunit;

namespace Plexon.Tests;

/// <summary>A world with its game server, and the platform of the one player in it.</summary>
public sealed class TestWorld : IAsyncDisposable
{
    /// <summary>A minute's frames: longer than the platform waits for anything.</summary>
    const int MaxFrames = 60 * 60;

    static readonly GameServerOptions Usual = GameServerOptions.ForWorld("");

    /// <summary>Nothing changes them, so all worlds share them.</summary>
    internal static MasterData Tables { get; } = MasterData.Read(Usual.MasterFolder);

    readonly FakeTimeProvider _clock = new(new DateTimeOffset(2026, 5, 13, 12, 0, 0, TimeSpan.Zero));
    GameServer? _server;
    LocalPlatform? _platform;

    TestWorld(string folder) => Folder = folder;

    public string Folder { get; }

    public string PlayerFolder => Path.Combine(Folder, "player");

    public TestPlayer Player { get; } = new();

    public GameServer Server => _server!;

    /// <summary>What the platform has written about its own troubles.</summary>
    public List<string> Troubles { get; } = [];

    /// <summary>The time of platform and server, which moves with the frames.</summary>
    public DateTime Now
    {
        get => _clock.GetLocalNow().DateTime;
        set => _clock.AdjustTime(new DateTimeOffset(value.Ticks, TimeSpan.Zero));
    }

    /// <summary>A world in which nothing runs yet.</summary>
    public static TestWorld Make(string? folder = null)
    {
        var world = new TestWorld(folder ?? Directory.CreateTempSubdirectory("munyora-").FullName);
        PlexonLog.Write = world.Troubles.Add;
        PlexonLog.Report = error => world.Troubles.Add(error.Message);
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
        _server = await GameServer.Start(Usual with { DataFolder = Folder, Tables = Tables, Clock = _clock });

    public async Task StopServer() => await Interlocked.Exchange(ref _server, null)!.DisposeAsync();

    /// <summary>Starts the game's side. One that was there before has been killed: only its files remain.</summary>
    public void StartGame() =>
        _platform = new LocalPlatform(
            new()
            {
                WorldFolder = Folder,
                PlayerFolder = PlayerFolder,
                ContentFolder = Path.Combine(Usual.MasterFolder, ".."),
                Clock = _clock,
                RunInBackground = RunToItsEnd,
            },
            Player
        );

    /// <summary>Lets a frame go by.</summary>
    public void Update()
    {
        _clock.Advance(TimeSpan.FromSeconds(1 / 60.0));
        _platform!.Update();
    }

    /// <summary>Makes a request and lets frames go by until its answer has come.</summary>
    public T Ask<T>(Action<Action<T>> request)
    {
        var answers = new List<T>();
        request(answers.Add);
        Assert.Empty(answers);
        for (var frame = 0; frame < MaxFrames && answers.Count == 0; frame++)
            Update();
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

    /// <summary>No frame passes during a request, however long this machine takes for it.</summary>
    static Task RunToItsEnd(Func<Task> request)
    {
        var task = Task.Run(request);
        Task.WaitAny(task);
        return task;
    }
}
