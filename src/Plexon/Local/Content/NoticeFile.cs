namespace Plexon.Local;

/// <summary>What the platform has to say at the moment.</summary>
sealed class NoticeFile
{
    /// <summary>User keys that may play during maintenance; "*" is everybody.</summary>
    public HashSet<string> AllowList { get; init; } = [];

    /// <summary>Where updates are to be had.</summary>
    public string? Store { get; init; }
    public List<Notice> Notices { get; init; } = [];
}
