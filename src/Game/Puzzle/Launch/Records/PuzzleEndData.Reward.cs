namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>An event's prize. One that is a character comes with its experience.</summary>
    public sealed record Reward(int ObjectType, int ObjectID, int Amount, int EXP, int SkillEXP)
    {
        internal static Reward Read(DBResult r)
        {
            var (type, id, amount) = r.GetReward();
            return new(type, id, amount, r.GetValue("EXP", 0), r.GetValue("SKILL_EXP", 0));
        }
    }
}
