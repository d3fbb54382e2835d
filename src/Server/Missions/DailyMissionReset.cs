/*
 * Wipes progress, cleared marks and untold marks of the daily missions at the first catch-up on a
 * new day.
 */
namespace Server.Features;

/// <summary>Begins the daily missions anew when their day is over.</summary>
sealed class DailyMissionReset : ICatchUp
{
    public void CatchUp(Call call)
    {
        var log = call.Player.Missions;
        if (!call.Today.IsNewSince(log.Day))
            return;
        log.Day = call.Today;
        // Covers the missions of all turns, so the previous day's turn leaves nothing behind.
        foreach (var mission in call.Master.Missions.Daily.SelectMany(turns => turns))
        {
            log.Values.Remove(mission.Id);
            log.Cleared.Remove(mission.Id);
            log.Untold.Remove(mission.Id);
        }
    }
}
