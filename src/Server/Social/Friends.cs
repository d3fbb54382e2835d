namespace Server.Features;

/// <summary>The friends of a command's sender: the simulated ones, and every other player of the world.</summary>
public sealed class Friends(Call call)
{
    const int MaxListedPlayers = 20;

    /// <summary>
    /// The user ids of the friends whom the client knows. It gets their list at the title screen only, so a reply must
    /// not expect it to know anybody else.
    /// </summary>
    public int[] ListedIds => [.. call.Master.FriendProfiles.Keys, .. call.Player.ListedPlayers];

    /// <summary>The friends of <see cref="ListedIds"/>, without those whose account has gone since.</summary>
    public IEnumerable<IFriend> Listed => ListedIds.Select(Find).OfType<IFriend>();

    /// <summary>A friend, listed or not; none for the sender and for a number that nobody has.</summary>
    public IFriend? Find(int userId) =>
        call.Master.FriendProfiles.TryGetValue(userId, out var profile)
            ? new SimulatedFriend(profile, call)
            : AsFriend(call.Players.Find(userId));

    public IFriend? Find(string mid) =>
        call.Master.FriendProfiles.Values.FirstOrDefault(profile => profile.Mid == mid) is { } profile
            ? new SimulatedFriend(profile, call)
            : AsFriend(call.Players.Find(mid));

    /// <summary>The friend whom the client names; refuses the command if there is none.</summary>
    public IFriend Need(int userId) => Find(userId) ?? throw NoSuchFriend();

    public IFriend Need(string mid) => Find(mid) ?? throw NoSuchFriend();

    /// <summary>The friend whom the client names both by user id and by key.</summary>
    public IFriend Need(int userId, string mid) =>
        Need(userId) is var friend && friend.Mid == mid ? friend : throw NoSuchFriend();

    /// <summary>Notes that the sender is here, and lists the players who were seen last.</summary>
    public void RenewList()
    {
        var player = call.Player;
        player.LastSeen = call.Now;
        var others = call.Players.LastSeen(MaxListedPlayers + 1).Where(userId => userId != player.UserId);
        player.ListedPlayers = [.. others.Take(MaxListedPlayers).Order()];
    }

    /// <summary>The friend whose room the client names. Only those of <see cref="ListedIds"/> can be visited.</summary>
    public IFriend NeedListed(int userId) => ListedIds.Contains(userId) ? Need(userId) : throw NoSuchFriend();

    static CommandFailure NoSuchFriend() => new(ResultCode.BadValue, "友だちが見つかりません");

    RealFriend? AsFriend(PlayerRecord? record) => record is null || record == call.Player ? null : new(record, call);
}
