/*
 * Reads an event map's missions before and after a play, with the prizes for the mission and for
 * the whole map. SetData splits the work: ReadMissions takes the points, goals and texts, ReadMaps
 * takes the maps and their points, and SetData itself reads the prizes. All of it comes from the
 * event's map that EventMissionData passes in, and the numbers that are missing there become 0.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>The missions that lie as points on an event's map.</summary>
    public sealed class EventMapMissionData : BaseData<EventMapMissionData>
    {
        /// <summary>
        /// Shared by this map's clear prize, which lies directly in the event's map, and the next
        /// map's, which lies in NEXT_MAP_CLEAR_REWARD under the same key names.
        /// </summary>
        const string MapRewardPrefix = "REWARD_MAP_CLEAR_";

        public int ConditionsType { get; set; }
        public int PreviousPoint { get; set; }
        public int CurrentPoint { get; set; }
        public int PreviousClearPoint { get; set; }
        public int CurrentClearPoint { get; set; }
        public int PreviousMissionID { get; set; }
        public int CurrentMissionID { get; set; }
        public int PreviousMapID { get; set; }
        public int PreviousMapBGID { get; set; }
        public int CurrentMapBGID { get; set; }
        public int MissionNum { get; set; }
        /// <summary>
        /// Both sides are measured against the goal from before the play, because the current goal
        /// may already be that of another mission. Going from 40 to 55 with a previous goal of 50
        /// gives true, even if CurrentClearPoint is now 80.
        /// </summary>
        public bool MissionClear => PreviousPoint < PreviousClearPoint && CurrentPoint >= PreviousClearPoint;
        /// <summary>
        /// Unlike MissionClear, this is the server's own flag and is not worked out from the
        /// points.
        /// </summary>
        public bool MapClear { get; set; }
        public string PreviousMissionDetail { get; set; } = "";
        public string CurrentMissionDetail { get; set; } = "";
        public List<Reward> RewardList { get; set; } = [];
        public int RewardMapClearObjectType { get; set; }
        public int RewardMapClearObjectID { get; set; }
        public int RewardMapClearAmount { get; set; }
        public int NextRewardMapClearObjectType { get; set; }
        public int NextRewardMapClearObjectID { get; set; }
        public int NextRewardMapClearAmount { get; set; }
        public List<EventMapPoint> PreviousMapPointList { get; set; } = [];
        public List<EventMapPoint> CurrentMapPointList { get; set; } = [];

        public override EventMapMissionData SetData(DBResult r)
        {
            ReadMissions(r);
            ReadMaps(r);
            // The prizes come as rows, each read by the same Reward.Read that serves the stage
            // events, and they replace the former list.
            RewardList = [.. r.GetRows("REWARD").Select(Reward.Read)];
            (RewardMapClearObjectType, RewardMapClearObjectID, RewardMapClearAmount) = r.GetReward(MapRewardPrefix);
            (NextRewardMapClearObjectType, NextRewardMapClearObjectID, NextRewardMapClearAmount) = r.GetMap(
                    "NEXT_MAP_CLEAR_REWARD"
                )
                .GetReward(MapRewardPrefix);
            return this;
        }

        void ReadMissions(DBResult r)
        {
            ConditionsType = r.GetValue("CONDITIONS_TYPE", 0);
            PreviousPoint = r.GetValue("PREVIOUS_POINT", 0);
            CurrentPoint = r.GetValue("CURRENT_POINT", 0);
            PreviousClearPoint = r.GetValue("PREVIOUS_CLEAR_POINT", 0);
            CurrentClearPoint = r.GetValue("CURRENT_CLEAR_POINT", 0);
            PreviousMissionID = r.GetValue("PREVIOUS_MISSION_ID", 0);
            CurrentMissionID = r.GetValue("CURRENT_MISSION_ID", 0);
            PreviousMissionDetail = r.GetValue("PREVIOUS_MISSION_DETAIL", "");
            CurrentMissionDetail = r.GetValue("CURRENT_MISSION_DETAIL", "");
        }

        /// <summary>
        /// The point lists are read once for the map before the play and once for the map after it,
        /// so both states can be shown.
        /// </summary>
        void ReadMaps(DBResult r)
        {
            PreviousMapID = r.GetValue("PREVIOUS_MAP_ID", 0);
            PreviousMapBGID = r.GetValue("PREVIOUS_MAP_BG_ID", 0);
            CurrentMapBGID = r.GetValue("CURRENT_MAP_BG_ID", 0);
            MissionNum = r.GetValue("MISSION_NUM", 0);
            MapClear = r.GetValue("MAP_CLEAR", 0) != 0;
            PreviousMapPointList = EventMapPoint.ReadList(r, "PREVIOUS_EVENT_MAP_POINT");
            CurrentMapPointList = EventMapPoint.ReadList(r, "CURRENT_EVENT_MAP_POINT");
        }
    }
}
