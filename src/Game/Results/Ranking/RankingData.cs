namespace Lumo;

/// <summary>A week's ranking of the player and the friends. The server decides ranks and order.</summary>
public sealed class RankingData : BaseData<RankingData>
{
    /// <summary>When the week ends, by the device's clock.</summary>
    public DateTime EndTime { get; set; } = Time.Date;

    public RankingUserData[] UserList { get; set; } = [];

    /// <summary>Negative once the week is over.</summary>
    public TimeSpan TimeLeft => EndTime - Time.Date;

    public override RankingData SetData(DBResult r)
    {
        EndTime = Time.Date.AddSeconds(r.GetValue("TIME_LEFT_SECONDS", 0));
        var rows = RankingUserData.ReadKnown(r, "RANKING_LIST");
        AppendUnranked(rows);
        foreach (var rest in r.GetRows("FRIEND_LIST"))
        {
            var friendID = rest.GetValue("FRIEND_USER_ID", 0);
            var friend = rows.Find(row => row.UserID == friendID && !row.IsMine);
            friend?.PresentRestTime = rest.GetValue("PRESENT_REST_SECONDS", 0);
        }
        UserList = [.. rows];
        return this;
    }

    /// <summary>Whoever has no entry follows the server's rows without a score: the player first, then the friends.</summary>
    static void AppendUnranked(List<RankingUserData> rows)
    {
        var friends = Common.Inst.Data.FriendDataList;
        if (rows.Count > friends.Count)
            return;
        var rank = rows.Select(static row => row.Rank).Append(1).Max();
        if (!rows.Exists(static row => row.IsMine))
            rows.Add(new RankingUserData { Rank = ++rank }.SetMyData());
        foreach (var friend in friends)
        {
            if (friend.UserID != 0 && !rows.Exists(row => row.MID == friend.MID))
                rows.Add(new RankingUserData { Rank = ++rank }.SetFriendData(friend));
        }
    }
}
