/*
 * Holds what stage-based events share: the levels, the prize and the next prize. A subclass
 * overrides SetData to read its own values and ends by calling this one with the same map. Both
 * prizes are read as Reward records and spread over the flat properties, in the order of the
 * record's parameters.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>An event that goes by stages: the stage before and after the play, its prize, and the next one's.</summary>
    public abstract class EventStageData<T> : BaseData<T>
        where T : EventStageData<T>
    {
        public int PreviousLV { get; set; }
        public int CurrentLV { get; set; }
        public int LVMax { get; set; }
        public int RewardObjectType { get; set; }
        public int RewardObjectID { get; set; }
        public int RewardAmount { get; set; }
        public int RewardEXP { get; set; }
        public int RewardSkillEXP { get; set; }
        public int NextRewardObjectType { get; set; }
        public int NextRewardObjectID { get; set; }
        public int NextRewardAmount { get; set; }
        public int NextRewardEXP { get; set; }
        public int NextRewardSkillEXP { get; set; }

        public override T SetData(DBResult r)
        {
            PreviousLV = r.GetValue("PREVIOUS_LV", 0);
            CurrentLV = r.GetValue("CURRENT_LV", 0);
            LVMax = r.GetValue("LV_MAX", 0);
            var (reward, next) = (Reward.Read(r.GetMap("EVENT_REWARD")), Reward.Read(r.GetMap("EVENT_REWARD_NEXT")));
            (RewardObjectType, RewardObjectID, RewardAmount, RewardEXP, RewardSkillEXP) = reward;
            (NextRewardObjectType, NextRewardObjectID, NextRewardAmount, NextRewardEXP, NextRewardSkillEXP) = next;
            // The cast holds only if a subclass names itself as T, as EventBossData and
            // EventGaugeData do; the constraint alone would also let it name a sibling.
            return (T)this;
        }
    }
}
