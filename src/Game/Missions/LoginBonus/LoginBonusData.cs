namespace Lumo;

/// <summary>A login bonus of a single reward. "Home/index" has one if its "LOGIN_BONUS_ID" is above 0.</summary>
public sealed class LoginBonusData : BaseData<LoginBonusData>
{
    public int Days { get; set; }
    public string Name { get; set; } = "";
    public int ObjectType { get; set; }
    public int ObjectID { get; set; }
    public int Amount { get; set; }
    public int EXP { get; set; }
    public int SkillEXP { get; set; }

    public override LoginBonusData SetData(DBResult r)
    {
        Days = r.GetValue("LOGIN_BONUS_DAYS", 0);
        Name = r.GetValue("LOGIN_BONUS_NAME", "");
        ObjectType = r.GetValue("LOGIN_BONUS_OBJECT_TYPE", 0);
        ObjectID = r.GetValue("LOGIN_BONUS_OBJECT_ID", 0);
        Amount = r.GetValue("LOGIN_BONUS_AMOUNT", 0);
        EXP = r.GetValue("LOGIN_BONUS_EXP", 0);
        SkillEXP = r.GetValue("LOGIN_BONUS_SKILL_EXP", 0);
        return this;
    }
}
