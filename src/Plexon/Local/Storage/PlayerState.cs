namespace Plexon.Local;

/// <summary>All that the platform remembers of a player.</summary>
sealed class PlayerState
{
    public string DeviceId { get; init; } = NewKey();

    /// <summary>When the latest new player signed in for the first time; none for those whom the platform met later.</summary>
    public DateTime? Began { get; set; }

    /// <summary>The guest's user key; none before the first guest sign-in, and after the guest has become an account's.</summary>
    public string? Guest { get; set; }
    public PlatformAccount? Account { get; set; }
    public SignIn? SignIn { get; set; }
    public bool HasPush { get; set; } = true;
    public int AnalyticsState { get; set; }
    public HashSet<long> ReadNotices { get; init; } = [];

    /// <summary>Paid, but not yet known to be credited by the game server.</summary>
    public List<PaidOrder> Orders { get; init; } = [];

    public static string NewKey() => Guid.NewGuid().ToString("N");
}
