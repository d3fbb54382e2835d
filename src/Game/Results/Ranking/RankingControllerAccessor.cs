namespace Lumo;

/// <summary>The commands about the friends' scores.</summary>
public sealed class RankingControllerAccessor() : ControllerAccessor("Ranking")
{
    /// <summary>Asks for this week's ranking, which a <see cref="RankingData"/> reads.</summary>
    public int GetRankingListData(Action<DBResult?>? callback)
    {
        ReportStep(SequentialValue.GET_RANKING_S);
        return Send("getCurrentRankingData", [], take: static _ => ReportStep(SequentialValue.GET_RANKING_E), callback);
    }

    /// <summary>Asks for a friend's best score of all time.</summary>
    public int GetFriendHighScoreAllTime(Action<DBResult?>? callback, string MID) =>
        Send("getHighScoreOfSpecifiedUser", new() { ["USER_KEY"] = MID }, take: null, callback);

    static void ReportStep(SequentialValue step)
    {
        var record = new KpiDataFactory().CreateData<SequentialKpiData>(KpiEventName.SEQUENTIAL);
        record.SetSequentialValue(step);
        DorvKpiCollectApi.CreateApi().SendEventData(record);
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public RankingControllerAccessor Ranking => net.GetAccessor<RankingControllerAccessor>();
    }
}
