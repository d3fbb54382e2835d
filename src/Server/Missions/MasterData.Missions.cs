namespace Server.Master;

public sealed partial class MasterData
{
    public Missions Missions => field ??= ReadMissions();

    Missions ReadMissions()
    {
        var file = Open<Missions>("missions.json");
        var ids = new HashSet<int>();
        file.CheckAll<Mission>(mission => ids.Add(mission.Id), ".id", "another mission has this number");
        return file.Content;
    }
}
