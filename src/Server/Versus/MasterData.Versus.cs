namespace Server.Master;

public sealed partial class MasterData
{
    public VersusTables Versus => field ??= ReadVersus();

    VersusTables ReadVersus()
    {
        var file = Open<VersusTables>("versus.json");
        CheckBoardItems(file);
        file.CheckAll<RivalPaces>(pace => pace.Min <= pace.Max, ".min", "it is more than the max");
        return file.Content;
    }
}
