/*
 * Reads the state of an event's star mission before and after a play, along with its reward and
 * the mission that follows. SetData takes the stars and furniture itself, ReadMission adds the
 * current mission from the same map, and ReadNextMission works on a nested map. If that nested map
 * is missing, an empty one stands in and the next mission's values become 0 or empty texts.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>The mission that raises the stars of an event's guest.</summary>
    public sealed class EventGrowMissionData : BaseData<EventGrowMissionData>
    {
        const int FurnitureSlots = 8;

        public int GrowCharacterID { get; set; }
        public int MissionID { get; set; }
        public int ConditionsType { get; set; }
        public int PreviousPoint { get; set; }
        public int CurrentPoint { get; set; }
        public int ClearPoint { get; set; }
        public int PreviousStar { get; set; }
        public int CurrentStar { get; set; }

        /// <summary>Never 0: the event's pages divide by it.</summary>
        public int StarPerLV { get; set; } = 1;
        public int MaxStar { get; set; }
        /// <summary>
        /// True only for the play that crosses the goal: with a goal of 10, going from 3 to 10
        /// counts, but going from 10 to 12 does not, since the goal was already met.
        /// </summary>
        public bool ClearMission => PreviousPoint < ClearPoint && CurrentPoint >= ClearPoint;
        public bool IsLVUp { get; set; }
        public string MissionDetail { get; set; } = "";
        public int RewardObjectType { get; set; }
        public int RewardObjectID { get; set; }
        public int RewardAmount { get; set; }
        public string NextMissionDetail { get; set; } = "";
        public int NextClearPoint { get; set; }
        public int NextRewardObjectType { get; set; }
        public int NextRewardObjectID { get; set; }
        public int NextRewardAmount { get; set; }

        /// <summary>The furniture of the event's room by slot, counted from 1.</summary>
        public int[] AryFurnitureIDList { get; set; } = new int[FurnitureSlots + 1];

        public override EventGrowMissionData SetData(DBResult r)
        {
            GrowCharacterID = r.GetValue("GROW_CHARACTER_ID", 0);
            PreviousStar = r.GetValue("PREVIOUS_STAR", 0);
            CurrentStar = r.GetValue("CURRENT_STAR", 0);
            // A missing or zero value becomes 1 here, which keeps the divisor rule of StarPerLV
            // after reading too.
            StarPerLV = Math.Max(1, r.GetValue("STAR_PER_LV", 0));
            MaxStar = r.GetValue("MAX_STAR", 0);
            IsLVUp = r.GetValue("IS_LV_UP", 0) != 0;
            ReadMission(r);
            ReadNextMission(r.GetMap("NEXT_MISSION"));
            var furniture = r.GetNumbers("ARY_FURNITURE_ID");
            // The reply's list counts from 0 and the slots from 1, so a filler 0 goes first. A
            // list of 7, 8, 9 becomes 0, 7, 8, 9 and then five zeros; numbers beyond the eighth
            // are dropped. The length is thus 9 whatever the reply holds.
            AryFurnitureIDList =
            [
                0,
                .. Enumerable.Range(0, FurnitureSlots).Select(i => furniture.ElementAtOrDefault(i)),
            ];
            return this;
        }

        void ReadMission(DBResult r)
        {
            MissionID = r.GetValue("MISSION_ID", 0);
            ConditionsType = r.GetValue("CONDITIONS_TYPE", 0);
            PreviousPoint = r.GetValue("PREVIOUS_POINT", 0);
            CurrentPoint = r.GetValue("CURRENT_POINT", 0);
            ClearPoint = r.GetValue("CLEAR_POINT", 0);
            MissionDetail = r.GetValue("MISSION_DETAIL", "");
            (RewardObjectType, RewardObjectID, RewardAmount) = r.GetReward("REWARD_");
        }

        /// <summary>
        /// The details and goal carry a NEXT_ prefix even inside the nested map, and the goal's key
        /// ends in VALUE where the current mission's ends in POINT.
        /// </summary>
        void ReadNextMission(DBResult next)
        {
            NextMissionDetail = next.GetValue("NEXT_MISSION_DETAIL", "");
            NextClearPoint = next.GetValue("NEXT_CLEAR_VALUE", 0);
            (NextRewardObjectType, NextRewardObjectID, NextRewardAmount) = next.GetReward("NEXT_REWARD_");
        }
    }
}
