namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>An event's prize. One that is a character comes with its experience.</summary>
    public sealed record Reward(int ObjectType, int ObjectID, int Amount, int EXP, int SkillEXP)
    {
        /// <param name="prefix">What stands before each of the reward's keys.</param>
        internal static Reward Read(DBResult r, string prefix = "") =>
            new(
                r.GetValue($"{prefix}OBJECT_TYPE", 0),
                r.GetValue($"{prefix}OBJECT_ID", 0),
                r.GetValue($"{prefix}AMOUNT", 0),
                r.GetValue($"{prefix}EXP", 0),
                r.GetValue($"{prefix}SKILL_EXP", 0)
            );
    }
}
