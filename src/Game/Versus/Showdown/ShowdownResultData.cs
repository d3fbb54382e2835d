namespace Lumo;

/// <summary>How a showdown has ended.</summary>
public sealed class ShowdownResultData : ShowdownRecord<ShowdownResultData>
{
    public long TeamAPoint { get; set; }
    public long TeamBPoint { get; set; }

    /// <summary>A team's share of all points, from 0 to 1.</summary>
    public float TeamARatio { get; set; }
    public float TeamBRatio { get; set; }
    public ShowdownTeam Winner { get; set; }

    /// <summary>What each of the winners gets.</summary>
    public int ObjectType { get; set; }
    public int ObjectID { get; set; }
    public int Amount { get; set; }
    public int EXP { get; set; }
    public int SkillEXP { get; set; }

    public bool IsWon => Team != ShowdownTeam.TEAM_NONE && Team == Winner;

    public override ShowdownResultData SetData(DBResult r)
    {
        TeamAPoint = r.GetValue("TEAM_A_POINT", 0L);
        TeamBPoint = r.GetValue("TEAM_B_POINT", 0L);
        TeamARatio = r.GetValue("TEAM_A_RATIO", 0) / 1000f;
        TeamBRatio = r.GetValue("TEAM_B_RATIO", 0) / 1000f;
        Winner = (ShowdownTeam)r.GetValue("WINNER", 0);
        (ObjectType, ObjectID, Amount) = r.GetReward();
        EXP = r.GetValue("EXP", 0);
        SkillEXP = r.GetValue("SKILL_EXP", 0);
        return base.SetData(r);
    }
}
