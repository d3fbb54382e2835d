/*
 * Reads the running event's part of the end report and picks the one detailed record that suits
 * the event's kind. SetData unwraps the event's block, reads the general values, and then offers
 * the same block to four typed reads, of which those for other kinds give null.
 */
using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>The running event before and after the play. Only the record of its kind is there.</summary>
    public sealed class EventMissionData : BaseData<EventMissionData>
    {
        public bool AllClear { get; set; }
        public int EventID { get; set; }
        public int BannerID { get; set; }
        public GameEventType EventType { get; set; }
        public EventGrowMissionData? EventGrowMission { get; set; }
        public EventMapMissionData? EventMapMission { get; set; }
        public EventGaugeData? EventGauge { get; set; }
        public EventBossData? EventBoss { get; set; }

        /// <param name="r">The whole result of the end report.</param>
        public override EventMissionData SetData(DBResult r)
        {
            // If the block is absent, an empty map takes its place and the general values fall
            // back to their defaults.
            var block = r.GetMap("EVENT_MISSION_RESULT");
            AllClear = block.GetValue("ALL_CLEAR", 0) != 0;
            EventID = block.GetValue("EVENT_ID", 0);
            BannerID = block.GetValue("BANNER_ID", 0);
            // Must be set before the four reads below, since each of them compares its kind with
            // it.
            EventType = (GameEventType)block.GetValue("EVENT_TYPE", 0);
            EventGrowMission = Read<EventGrowMissionData>(GameEventType.GROW);
            EventMapMission = Read<EventMapMissionData>(GameEventType.MAP);
            EventGauge = Read<EventGaugeData>(GameEventType.GAUGE);
            EventBoss = Read<EventBossData>(GameEventType.BOSS);
            return this;

            // Creates and fills the record only if the kind matches, so a consumer has to check
            // for null.
            T? Read<T>(GameEventType kind)
                where T : BaseData<T>, new() => EventType == kind ? new T().SetData(block) : null;
        }
    }
}
