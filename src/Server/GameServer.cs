using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Server.Files;
using Server.Host;
using Server.Storage;

namespace Server;

/// <summary>The game server of one world.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const int MaxClaims = 20;
    static readonly TimeSpan PauseBetweenClaims = TimeSpan.FromMilliseconds(50);

    readonly FileStream _claim;
    readonly WebApplication _app;

    GameServer(FileStream claim, GameServerOptions options)
    {
        _claim = claim;
        _app = Build(options);
    }

    public int Port { get; private set; }

    /// <summary>A failure that a test injects; none in the game.</summary>
    public Trouble? Trouble { get; set; }

    /// <summary>The running battles, for a test that connects a game to them without a socket.</summary>
    public Relay Relay => _app.Services.GetRequiredService<Relay>();

    /// <summary>Starts the server of a world; an <see cref="IOException"/> if the world has one already.</summary>
    public static async Task<GameServer> Start(GameServerOptions options)
    {
        PrivateFolder.Create(options.DataFolder);
        var claim = await Claim(options.DataFolder);
        try
        {
            var server = new GameServer(claim, options);
            await server.Listen(options);
            return server;
        }
        catch
        {
            await claim.DisposeAsync();
            throw;
        }
    }

    /// <summary>
    /// Makes an account from a file of content/master/players. An account that exists already is replaced.
    /// </summary>
    /// <param name="mid">The platform's key of the account; none: a key made from the name.</param>
    /// <returns>The key under which the player signs in.</returns>
    public Task<string> PreparePlayer(string name, string? mid = null) =>
        PreparePlayer(
            _app.Services.GetRequiredService<MasterData>().PreparedPlayers[name],
            mid ?? PreparedPlayer.MidOf(name)
        );

    /// <summary>The same for a player that a test describes itself.</summary>
    public async Task<string> PreparePlayer(PreparedPlayer player, string mid)
    {
        var services = _app.Services;
        var (master, store) = (services.GetRequiredService<MasterData>(), services.GetRequiredService<PlayerStore>());
        using var transaction = await store.BeginTransaction();
        var (players, now) = (new OpenPlayers(store), services.GetRequiredService<WorldClock>().Now);
        players.Create(mid, userId => player.ToRecord(master, userId, mid, now));
        players.Save();
        transaction.Commit();
        return mid;
    }

    /// <summary>A copy of what is stored of a player, for tests to hold the client against; none without an account.</summary>
    public async Task<PlayerRecord?> ReadPlayer(string mid)
    {
        var store = _app.Services.GetRequiredService<PlayerStore>();
        using var transaction = await store.BeginTransaction();
        return new OpenPlayers(store).Open(store.Find(mid));
    }

    /// <summary>
    /// Ends when the server was asked to stop or, if it belongs to games, when the last of them has gone.
    /// </summary>
    public Task WaitForEnd() => _app.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await _app.StopAsync();
        await _app.DisposeAsync();
        await _claim.DisposeAsync();
    }

    /// <summary>
    /// Locks the world against a second server. The system releases the lock when the process ends, however it ends.
    /// </summary>
    static async Task<FileStream> Claim(string dataFolder)
    {
        var path = Path.Combine(dataFolder, "server.lock");
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (attempt < MaxClaims)
            {
                // Another one may just be ending, or failing to start, and this one has to say why it fails itself.
                await Task.Delay(PauseBetweenClaims);
            }
            catch (IOException error)
            {
                throw new IOException(
                    $"{dataFolder} can't be had, maybe because it has a server already: {error.Message}",
                    error
                );
            }
        }
    }

    async Task Listen(GameServerOptions options)
    {
        var services = _app.Services;
        await RetiredThings.FitRecords(
            services.GetRequiredService<PlayerStore>(),
            services.GetRequiredService<MasterData>(),
            services.GetServices<IRetirement>(),
            _app.Logger
        );
        await _app.StartAsync();
        Port = new Uri(_app.Urls.First()).Port;
        PortFile.Write(options.DataFolder, Port);
        _app.Logger.LogInformation("The server of {Folder} listens on port {Port}", options.DataFolder, Port);
        if (options.BelongsToGames)
            _ = StopWhenLeft(options.DataFolder);
    }

    async Task StopWhenLeft(string dataFolder)
    {
        await _app.Services.GetRequiredService<GameWatch>().WaitUntilLeft();
        try
        {
            // It would go into a backup, and with that lead a running game astray.
            PortFile.Delete(dataFolder);
        }
        finally
        {
            _app.Lifetime.StopApplication();
        }
    }

    WebApplication Build(GameServerOptions options)
    {
        var settings = ServerSettings.Open(options.DataFolder);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Logging.AddProvider(new LineLogger(options.Log)).AddFilter("Microsoft", LogLevel.Warning);
        builder
            .WebHost.UseKestrelCore()
            .UseSockets(sockets =>
            {
                // Commands run on the socket's thread: a switch to another thread would take longer than most of them.
                sockets.UnsafePreferInlineScheduling = true;
                if (settings.Port == 0)
                    sockets.CreateBoundListenSocket = PortFile.Bind;
            })
            .ConfigureKestrel(kestrel => Open(kestrel, settings, options));
        // A request that never ends must not keep the world locked. Commands take milliseconds.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
        builder.Services.AddRoutingCore();
        builder.Services.AddHostFiltering(static filter => filter.AllowedHosts = ["127.0.0.1", "localhost"]);
        AddParts(builder.Services, settings, options);
        AddFeatures(builder.Services, options);
        var app = builder.Build();
        app.UseHostFiltering();
        app.UseWebSockets();
        Map(app);
        return app;
    }

    static void Open(KestrelServerOptions kestrel, ServerSettings settings, GameServerOptions options)
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.MaxRequestBodySize = CommandEndpoint.LongestBody;
        var port = settings.Port != 0 ? settings.Port : PortFile.Read(options.DataFolder);
        kestrel.Listen(IPAddress.Loopback, port);
    }

    void AddParts(IServiceCollection parts, ServerSettings settings, GameServerOptions options) =>
        parts
            .AddSingleton(settings)
            .AddSingleton(options)
            .AddSingleton<WorldClock>()
            .AddSingleton(options.Seed is { } seed ? new Random(seed) : new Random())
            .AddSingleton(() => Trouble)
            .AddSingleton(options.Tables ?? MasterData.Read(options.MasterFolder))
            .AddSingleton(new PackageFolder(options.PackageFolder))
            .AddSingleton(services => new PlayerStore(
                Path.Combine(options.DataFolder, "players.db"),
                services.GetRequiredService<ILogger<PlayerStore>>()
            ))
            .AddSingleton<Signer>()
            .AddSingleton<TrafficCipher>()
            .AddSingleton<CommandTable>()
            .AddSingleton<AccessCheck>()
            .AddSingleton<CommandRunner>()
            .AddSingleton<CommandEndpoint>()
            .AddSingleton<FileEndpoint>()
            .AddSingleton<Lobby>()
            .AddSingleton<Relay>()
            .AddSingleton<BattleEndpoint>()
            .AddSingleton<GameWatch>();

    static void AddFeatures(IServiceCollection services, GameServerOptions options)
    {
        var features = new FeatureTypes(options.ExtraFeatures);
        features.AddShares(services.AddSingleton(features));
    }

    static void Map(WebApplication app)
    {
        var commands = app.Services.GetRequiredService<CommandEndpoint>();
        var files = app.Services.GetRequiredService<FileEndpoint>();
        app.MapPost("/app/ni.php", commands.AnswerTitle);
        app.MapPost("/app/i.php", commands.AnswerGame);
        app.MapGet("/asset/{**path}", files.SendPackage);
        app.MapGet("/pictures/{**name}", files.SendPicture);
        app.MapGet("/demo/adv/{**path}", files.SendStory);
        app.MapGet("/battle/{token}", app.Services.GetRequiredService<BattleEndpoint>().Serve);
        app.MapGet("/alive", app.Services.GetRequiredService<GameWatch>().Greet);
    }
}
