using System.Numerics;

namespace Lumo;

/// <summary>A mission's place on an event's map.</summary>
public sealed record EventMapPoint(int MissionID, Vector2 Position, bool Treasure)
{
    /// <summary>The points in the list under a key.</summary>
    public static List<EventMapPoint> ReadList(DBResult r, string key) => [.. r.GetRows(key).Select(Read)];

    static EventMapPoint Read(DBResult point) =>
        new(
            point.GetValue("MISSION_ID", 0),
            new Vector2(point.GetValue("POS_X", 0f), point.GetValue("POS_Y", 0f)),
            point.GetValue("TREASURE", 0) == 1
        );
}
