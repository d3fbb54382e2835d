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

    /// <summary>The same clock as the game server's.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The key of a guest who is signed in from the start, as a prepared player is; none: as it was left.</summary>
    public string? Guest { get; init; }

    /// <summary>Starts a request to the network beside the frames, in the way that the game starts its own.</summary>
    public Func<Func<Task>, Task> RunInBackground { get; init; } = Task.Run;

    /// <summary>How long a request waits for the game server before it fails.</summary>
    public TimeSpan RequestTimeout { get; init; } = TimeSpan.FromSeconds(30);

    internal async Task<T> InBackground<T>(Func<Task<T>> request)
    {
        T result = default!;
        await RunInBackground(async () => result = await request());
        return result;
    }
}
