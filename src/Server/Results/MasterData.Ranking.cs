namespace Server.Master;

public sealed partial class MasterData
{
    public Ranking Ranking => field ??= Open<Ranking>("ranking.json").Content;
}
