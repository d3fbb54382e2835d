namespace Lumo;

/// <summary>The commands about the friends' scores.</summary>
public sealed class RankingControllerAccessor() : ControllerAccessor("Ranking")
{
    /// <summary>Asks for this week's ranking, which a <see cref="RankingData"/> reads.</summary>
    public int GetRankingListData(Action<DBResult?>? callback)
    {
        SequentialKpiData.Send(SequentialValue.GET_RANKING_S);
        return Send(
            "getCurrentRankingData",
            [],
            take: static _ => SequentialKpiData.Send(SequentialValue.GET_RANKING_E),
            callback
        );
    }

    /// <summary>Asks for a friend's best score of all time.</summary>
    public int GetFriendHighScoreAllTime(string friendMID, Action<DBResult?>? callback = null) =>
        Send("getHighScoreOfSpecifiedUser", new() { ["USER_KEY"] = friendMID }, take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public RankingControllerAccessor Ranking => net.GetAccessor<RankingControllerAccessor>();
    }
}
