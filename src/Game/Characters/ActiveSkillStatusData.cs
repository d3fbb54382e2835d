using System.Globalization;

namespace Lumo;

/// <summary>One level of an active skill.</summary>
public sealed class ActiveSkillStatusData : BaseData<ActiveSkillStatusData>
{
    public int SkillID { get; set; }
    public int LV { get; set; }

    /// <summary>The points that fill the skill gauge.</summary>
    public int NeedSP { get; set; }

    /// <summary>How the values show in the description, such as "{0} and {1}".</summary>
    public string ArgS1 { get; set; } = "";
    public int Arg1 { get; set; }
    public int Arg2 { get; set; }
    public int Arg3 { get; set; }

    public override ActiveSkillStatusData SetData(DBResult r)
    {
        SkillID = r.GetValue("SKILL_ID", 0);
        LV = r.GetValue("LV", 0);
        NeedSP = r.GetValue("NEED_SP", 0);
        ArgS1 = r.GetValue("ARG_S1", "");
        Arg1 = r.GetValue("ARG1", 0);
        Arg2 = r.GetValue("ARG2", 0);
        Arg3 = r.GetValue("ARG3", 0);
        return this;
    }

    /// <summary>The skill's description with this level's values.</summary>
    public string GetDetailText(string detail) =>
        detail.Replace("ARG_S1", string.Format(CultureInfo.InvariantCulture, ArgS1, Arg1, Arg2, Arg3));
}
