/*
 * Loads missions.json on first access and checks the rules that span several rows or tables before
 * handing it out. A broken rule throws, so nothing is kept and the next access reads the file
 * again.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    public Missions Missions => field ??= ReadMissions();

    Missions ReadMissions()
    {
        var file = Open<Missions>("missions.json");
        var (missions, ids) = (file.Content, new HashSet<int>());
        // Add returns false for a number already seen, so the later of two equal ids is refused.
        file.CheckAll<Mission>(mission => ids.Add(mission.Id), ".id", "another mission has this number");
        file.CheckAll<Mission>(
            mission => !mission.Condition.IsServersOwn(),
            ".condition",
            "the client can't show this; only the bingo card counts it"
        );
        file.CheckAll<Mission>(
            mission => mission.Detail is not null || missions.Wordings.ContainsKey(mission.Condition),
            ".id",
            "has no detail, and its condition no wording"
        );
        foreach (var (index, turns) in missions.Daily.Index())
            file.Check(turns.Length > 0, $".daily[{index}]", "is empty");
        foreach (var (index, rung) in missions.Normal.Index())
        {
            // Finds the nearest earlier rung of the same condition, or none, which counts as 0.
            // Goals 10, 30, 30 fail at the third. MissionCounter carries progress to the first
            // rung above it, so goals must rise.
            var below = missions.Normal.Take(index).LastOrDefault(other => other.Condition == rung.Condition);
            file.Check(rung.Goal > (below?.Goal ?? 0), $".normal[{index}].id", "is no higher than the rung before it");
        }
        missions.WriteDetails();
        return missions;
    }
}
