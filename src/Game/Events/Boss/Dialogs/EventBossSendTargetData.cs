namespace Lumo;

/// <summary>Reads who may get a power stone.</summary>
public static class EventBossSendTargetData
{
    /// <summary>Those with a score in the server's order, and then the others in that of the list of friends.</summary>
    public static RankingUserData[] Read(DBResult r)
    {
        var unscored = r.GetNumbers("EVENT_ENTRY_FRIEND_IDS");
        return
        [
            .. RankingUserData.ReadKnown(r, "EVENT_ENTRY_FRIENDS_WITH_SCORE"),
            .. Common
                .Inst.Data.FriendDataList.Where(friend => unscored.Contains(friend.UserID))
                .Select(static friend => new RankingUserData().SetFriendData(friend)),
        ];
    }
}
