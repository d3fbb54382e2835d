namespace Server;

/// <summary>Where a server keeps its world and finds the game's content.</summary>
public sealed record GameServerOptions
{
    public required string DataFolder { get; init; }

    /// <summary>The tables that the game is played by.</summary>
    public required string MasterFolder { get; init; }

    public string PackageFolder { get; init; } = "";

    /// <summary>Pictures that the client fetches by address: friends, banners.</summary>
    public string PictureFolder { get; init; } = "";

    /// <summary>The time in the world. Everything counts on it, sign-in tokens too.</summary>
    public Func<DateTime> Clock { get; init; } = () => DateTime.Now;

    /// <summary>How long the server stays when no game is connected; none: until it is stopped.</summary>
    public TimeSpan? Patience { get; init; }

    public TextWriter Log { get; init; } = TextWriter.Null;
}
