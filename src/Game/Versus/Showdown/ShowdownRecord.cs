namespace Lumo;

/// <summary>What the server tells of a showdown both while it runs and afterwards.</summary>
public abstract class ShowdownRecord<T> : BaseData<T>
    where T : ShowdownRecord<T>
{
    public int ShowdownID { get; set; }
    public string TeamAName { get; set; } = "";
    public string TeamBName { get; set; } = "";

    /// <summary>The player's team.</summary>
    public ShowdownTeam Team { get; set; }
    public ShowdownStatus Status { get; set; }

    /// <summary>Holds the pictures of the two teams.</summary>
    public string Package => $"showdown_{ShowdownID:00000}";

    public string NameOf(ShowdownTeam team) =>
        team switch
        {
            ShowdownTeam.TEAM_A => TeamAName,
            ShowdownTeam.TEAM_B => TeamBName,
            _ => "",
        };

    public override T SetData(DBResult r)
    {
        ShowdownID = r.GetValue("SHOWDOWN_ID", 0);
        TeamAName = r.GetValue("TEAM_A_NAME", "");
        TeamBName = r.GetValue("TEAM_B_NAME", "");
        Team = (ShowdownTeam)r.GetValue("TEAM", 0);
        Status = (ShowdownStatus)r.GetValue("STATUS", 0);
        return (T)this;
    }
}
