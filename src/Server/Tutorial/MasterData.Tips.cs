namespace Server.Master;

public sealed partial class MasterData
{
    public Tip[] Tips => field ??= Open<Tip[]>("tips.json").Content;
}
