namespace Server.Master;

public sealed partial class MasterData
{
    /// <summary>
    /// The simulated friends. Commands see them through <see cref="Features.Friends"/>, beside the real ones.
    /// </summary>
    public IReadOnlyDictionary<int, FriendProfile> FriendProfiles => field ??= ReadFriends();

    SortedDictionary<int, FriendProfile> ReadFriends()
    {
        var file = Open<FriendProfile[]>("friends.json");
        var mids = new HashSet<string>();
        file.CheckAll<FriendProfile>(
            friend => mids.Add(friend.Mid),
            ".mid",
            "another friend has this key on the platform"
        );
        CheckCharacter(file, (FriendProfile friend) => friend.Leader, ".leader");
        CheckCharacter(file, (FriendProfile friend) => friend.Companion, ".companion");
        file.CheckAll<FriendProfile>(
            friend => IsLayout(friend.Room),
            ".room",
            "a piece does not exist or stands in a wrong slot"
        );
        return ById(file, friend => friend.Id);
    }
}
