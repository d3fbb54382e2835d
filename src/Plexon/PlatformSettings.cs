namespace Plexon;

/// <summary>Where the local platform keeps its things.</summary>
public sealed record PlatformSettings
{
    /// <summary>The world's folder: the server's "server.json" and "server.port", and the platform's "notices.json".</summary>
    public required string WorldFolder { get; init; }

    /// <summary>What belongs to one player on this machine: accounts, orders, logs.</summary>
    public required string PlayerFolder { get; init; }

    /// <summary>The folder "content" of the game.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The time as the game server shows it.</summary>
    public Func<DateTime> Clock { get; init; } = () => DateTime.Now;

    /// <summary>Starts a request to the network beside the frames, in the way that the game starts its own.</summary>
    public Func<Func<Task>, Task> RunInBackground { get; init; } = Task.Run;

    /// <summary>How long a request waits for the game server before it fails.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(30);
}
