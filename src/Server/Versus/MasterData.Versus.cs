namespace Server.Master;

public sealed partial class MasterData
{
    public VersusTables Versus => field ??= ReadVersus();

    VersusTables ReadVersus()
    {
        var file = Open<VersusTables>("versus.json");
        file.CheckAll<BoardItem>(item => Scripts.ContainsKey($"{item.Id}"), ".id", "no script is named after it");
        file.CheckAll<RivalPaces>(pace => pace.Least <= pace.Most, ".least", "it is more than the most");
        return file.Content;
    }
}
