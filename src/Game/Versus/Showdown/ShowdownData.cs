namespace Lumo;

/// <summary>A showdown between two teams, while it runs.</summary>
public sealed class ShowdownData : ShowdownRecord<ShowdownData>
{
    DateTime _limitTime;

    public int RuleID { get; set; }
    public string RuleDetail { get; set; } = "";

    /// <summary>Negative once the time is up.</summary>
    public TimeSpan TimeLeft => _limitTime - Time.Date;

    public override ShowdownData SetData(DBResult r)
    {
        RuleID = r.GetValue("RULE_ID", 0);
        RuleDetail = r.GetValue("RULE_DETAIL", "").Replace("<br>", "\n", StringComparison.Ordinal);
        _limitTime = Time.Date.AddSeconds(r.GetValue("TIME_LEFT_SECONDS", 0));
        return base.SetData(r);
    }
}
