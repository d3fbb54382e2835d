namespace Lumo;

/// <summary>The leader's skill at its present level.</summary>
public sealed class PieceActiveSkillProfile
{
    public int ID { get; set; }

    /// <summary>The points that fill the gauge.</summary>
    public int NeedSP { get; set; }

    /// <summary>The skill fires by itself when the gauge is full.</summary>
    public bool IsAuto { get; set; }
    public int Arg1 { get; set; }
    public int Arg2 { get; set; }
    public int Arg3 { get; set; }
    public string Script { get; set; } = "";

    public static PieceActiveSkillProfile Of(CharacterData leader) =>
        new()
        {
            ID = leader.SkillID,
            NeedSP = leader.SkillStatus.NeedSP,
            IsAuto = leader.SkillIsAuto,
            Arg1 = leader.SkillStatus.Arg1,
            Arg2 = leader.SkillStatus.Arg2,
            Arg3 = leader.SkillStatus.Arg3,
            Script = leader.SkillScript,
        };
}
