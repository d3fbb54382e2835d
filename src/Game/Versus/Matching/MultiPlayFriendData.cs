namespace Lumo;

/// <summary>The best scores of the friends, and those who have sent a challenge.</summary>
public sealed class MultiPlayFriendData : BaseData<MultiPlayFriendData>
{
    /// <summary>By the friend's key.</summary>
    public Dictionary<string, int> FriendScoreDict { get; private set; } = [];

    /// <summary>The friends who challenge the player. A challenger who is not in the friend list is left out.</summary>
    public List<FriendData> RequestList { get; private set; } = [];

    public int ScoreOf(FriendData friend) => FriendScoreDict.GetValueOrDefault(friend.MID);

    /// <summary>A list that the reply lacks stays as it was.</summary>
    public override MultiPlayFriendData SetData(DBResult r)
    {
        if (r.ContainsKey("FRIEND_LIST"))
        {
            FriendScoreDict = r.GetRows("FRIEND_LIST")
                .Select(static row => (MID: row.GetValue("MID", ""), Score: row.GetValue("SCORE", 0)))
                .Where(static row => row.MID != "")
                .DistinctBy(static row => row.MID)
                .ToDictionary();
        }
        if (r.GetListResult("REQUEST_LIST") is { } requests)
        {
            RequestList =
            [
                .. requests
                    .Keys.Select(index => requests.GetValue(index, ""))
                    .Select(Common.Inst.Data.GetFriend)
                    .OfType<FriendData>(),
            ];
        }
        return this;
    }
}
