/*
 * Takes the companion's passive skill out of its character data and applies it to the numbers of a
 * play. Of copies the fields once; Raise and BonusOn then reckon from that copy, the first giving
 * the whole value and the second the gain alone.
 */
namespace Lumo;

/// <summary>The companion's passive skill.</summary>
public sealed class PiecePassiveSkillProfile
{
    public int ID { get; set; }
    public string DetailText { get; set; } = "";
    public PassiveSkillSituation Situation { get; set; }
    public PassiveSkillValueType ValueType { get; set; }
    /// <summary>
    /// Added after the ratio, so it isn't scaled itself: with 10 here and a ratio of 500, Raise
    /// makes 160 of 100 and BonusOn gives 60.
    /// </summary>
    public int ValueAdd { get; set; }

    /// <summary>Per mille.</summary>
    public int ValueRatio { get; set; }

    public static PiecePassiveSkillProfile Of(CharacterData companion) =>
        new()
        {
            ID = companion.PassiveSkillID,
            DetailText = companion.PassiveSkillDetail,
            Situation = (PassiveSkillSituation)companion.PassiveSkillSituation,
            ValueType = (PassiveSkillValueType)companion.PassiveSkillValueType,
            ValueAdd = companion.PassiveSkillValueAdd,
            ValueRatio = companion.PassiveSkillValueRatio,
        };

    /// <summary>A value with the skill's share, if the skill raises values of that type.</summary>
    public int Raise(PassiveSkillValueType type, int value) =>
        ValueType == type ? ValueAdd + (int)(value * (ValueRatio / 1000f + 1)) : value;

    /// <summary>The skill's share alone.</summary>
    public int BonusOn(PassiveSkillValueType type, int value) =>
        ValueType == type ? ValueAdd + (int)(value * (float)ValueRatio / 1000f) : 0;
}
