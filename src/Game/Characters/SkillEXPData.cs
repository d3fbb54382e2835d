namespace Lumo;

/// <summary>The skill experience at which a skill level begins.</summary>
public sealed class SkillEXPData : BaseData<SkillEXPData>
{
    public int LV { get; set; }
    public int EXP { get; set; }

    public override SkillEXPData SetData(DBResult r)
    {
        LV = r.GetValue("LV", 0);
        EXP = r.GetValue("EXP", 0);
        return this;
    }
}
