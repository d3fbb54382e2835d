/*
 * Reads bingo.json on first access and keeps its content for later ones.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    public Bingo Bingo => field ??= Open<Bingo>("bingo.json").Content;
}
