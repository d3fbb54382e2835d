namespace Server.Features;

public sealed partial class PlayerRecord
{
    /// <summary>A few more than a friend list is long. <see cref="OldBonds"/> makes room for new ones.</summary>
    public const int MaxBonds = 36;

    static readonly ResultCode TooManyFriends = new(605);

    /// <summary>When the player last came through the title screen.</summary>
    public DateTime LastSeen { get; set; }

    /// <summary>The user ids of the real players in the friend list that the client got then.</summary>
    public int[] ListedPlayers { get; set; } = [];

    /// <summary>What simulated friends owed up to this time has been delivered.</summary>
    public DateTime DeliveredUntil { get; set; }

    /// <summary>By the friend's user id.</summary>
    public SortedDictionary<int, FriendBond> Friends { get; set; } = [];

    public FriendGifts Gifts { get; set; } = new();

    public Invites Invites { get; set; } = new();

    /// <summary>Goes into the choice of the room's visitor, so raising it brings another one.</summary>
    public int VisitorTurn { get; set; }

    /// <summary>The bond with a friend, to be changed; a new one if there was none.</summary>
    public FriendBond BondWith(int friend)
    {
        if (Friends.TryGetValue(friend, out var bond))
            return bond;
        if (Friends.Count >= MaxBonds)
            throw new CommandFailure(TooManyFriends, "今日はこれ以上\nほかの友だちと遊べません");
        return Friends[friend] = new();
    }
}
