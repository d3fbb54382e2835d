using System.Reflection;

namespace Server;

/// <summary>Where a server keeps its world and finds the game's content.</summary>
public sealed record GameServerOptions
{
    public required string DataFolder { get; init; }

    /// <summary>The tables that the game is played by.</summary>
    public required string MasterFolder { get; init; }

    /// <summary>What the folder holds, if it has been read already: a test may share that with the one before.</summary>
    public MasterData? Tables { get; init; }

    /// <summary>Asset packages, those of each version in a folder of their own.</summary>
    public string PackageFolder { get; init; } = "";

    /// <summary>Pictures that the client fetches by address: friends, banners.</summary>
    public string PictureFolder { get; init; } = "";

    /// <summary>Its local time is the time in the world. The expiry of sign-in tokens is measured by it too.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>
    /// With a seed the same commands draw the same random numbers in every run; without one, new ones.
    /// </summary>
    public int? Seed { get; init; }

    /// <summary>A game started it, so it ends with the last one, and any game may start it again if it dies.</summary>
    public bool BelongsToGames { get; init; }

    /// <summary>
    /// For tests: an assembly whose controllers, shares and counters are found beside the server's own.
    /// </summary>
    public Assembly? ExtraFeatures { get; init; }

    public TextWriter Log { get; init; } = TextWriter.Null;

    /// <summary>A world in this folder, played with the content that lies above the program.</summary>
    public static GameServerOptions ForWorld(string dataFolder)
    {
        var home = FindHome();
        return new()
        {
            DataFolder = dataFolder,
            MasterFolder = Path.Combine(home, "content", "master"),
            PackageFolder = Path.Combine(home, "build", "content", "packages"),
            PictureFolder = Path.Combine(home, "build", "content", "pictures"),
        };
    }

    static string FindHome()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !Directory.Exists(Path.Combine(folder.FullName, "content", "master")))
            folder = folder.Parent;
        return folder?.FullName
            ?? throw new DirectoryNotFoundException("The folder content/master lies nowhere above the program.");
    }
}
