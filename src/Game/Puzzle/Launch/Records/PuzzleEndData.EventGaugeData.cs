/*
 * Reads an event gauge's points and their limits before and after a play from the event's map,
 * with 0 for a missing number. The base class then adds the levels and prizes from the same map
 * and returns the finished object.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>The points that fill an event's gauge, level by level.</summary>
    public sealed class EventGaugeData : EventStageData<EventGaugeData>
    {
        public int PreviousPoint { get; set; }
        public int CurrentPoint { get; set; }
        public int PreviousPointMax { get; set; }
        public int CurrentPointMax { get; set; }
        public bool LVUp { get; set; }

        public override EventGaugeData SetData(DBResult r)
        {
            PreviousPoint = r.GetValue("PREVIOUS_POINT", 0);
            CurrentPoint = r.GetValue("CURRENT_POINT", 0);
            PreviousPointMax = r.GetValue("PREVIOUS_POINT_MAX", 0);
            CurrentPointMax = r.GetValue("CURRENT_POINT_MAX", 0);
            LVUp = r.GetValue("LV_UP", 0) != 0;
            return base.SetData(r);
        }
    }
}
