/*
 * Opens showdowns.json on first use and keeps its content for later reads.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    public Showdowns Showdowns => field ??= Open<Showdowns>("showdowns.json").Content;
}
