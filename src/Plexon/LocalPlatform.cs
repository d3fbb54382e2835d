using Plexon.Local;

namespace Plexon;

/// <summary>
/// The platform on this machine: it answers behind the SDK's entries where no real library does. One runs at a time.
/// What it knows lies in files, so it can end at any moment.
/// </summary>
public sealed class LocalPlatform : IDisposable
{
    static LocalPlatform? _running;

    readonly CancellationTokenSource _end = new();

    public LocalPlatform(PlatformSettings settings, IPlayer player)
    {
        (Settings, Player) = (settings, player);
        Store = new PlayerStore(Path.Combine(settings.PlayerFolder, "platform.json"));
        Server = new GameServer(settings);
        Sdk = new Local.PlexonSDK(this);
        Auth = new Local.AuthManager(this);
        Network = new Local.NetworkManager(settings);
        Services = new Local.ServiceManager(this);
        if (settings.Guest is { } guest)
            Auth.BeginAsGuest(guest);
        _running = this;
    }

    internal static LocalPlatform Running =>
        _running ?? throw new InvalidOperationException("The local platform does not run.");

    internal static LocalPlatform? RunningOrNone => _running;

    internal PlatformSettings Settings { get; }
    internal IPlayer Player { get; }
    internal PlayerStore Store { get; }
    internal GameServer Server { get; }
    internal FrameContext Frames { get; } = new();
    internal Local.PlexonSDK Sdk { get; }
    internal Local.AuthManager Auth { get; }
    internal Local.NetworkManager Network { get; }
    internal Local.ServiceManager Services { get; }

    /// <summary>The time as the game server shows it.</summary>
    internal DateTime Now => Settings.Clock.GetLocalNow().DateTime + Server.Ahead;

    /// <summary>Cancelled when the platform is disposed.</summary>
    internal CancellationToken End => _end.Token;

    internal BoundedLog OpenLog(string name) => new(Path.Combine(Settings.PlayerFolder, name), Settings.Clock);

    /// <summary>One of the platform's texts, as HTML. A name that is no plain word leads nowhere.</summary>
    internal string ReadPage(string folder, string name)
    {
        var path = Path.Combine(Settings.ContentFolder, "platform", folder, $"{name}.html");
        if (name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-') && File.Exists(path))
            return File.ReadAllText(path);
        PlexonLog.Write($"There is no page \"{name}\" among the platform's {folder}.");
        return "<p>準備中です</p>";
    }

    internal async Task<bool> Ask(string title, string text)
    {
        var answer = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        Player.Ask(title, text, isYes => answer.TrySetResult(isYes));
        return await answer.Task;
    }

    /// <summary>Delivers the answers to the requests of earlier frames. To be called once a frame.</summary>
    public void Update() => Frames.RunFrame();

    public void Dispose()
    {
        _end.Cancel();
        // Releasing the addresses makes a leftover proxy throw instead of using the disposed platform.
        foreach (var part in new LocalObject[] { Sdk, Auth, Network, Services })
            Objects.Delete(part.Address);
        if (_running == this)
            _running = null;
    }
}
