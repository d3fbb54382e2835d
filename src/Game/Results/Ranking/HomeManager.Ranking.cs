namespace Lumo;

public sealed partial class HomeManager
{
    public RankingController RankingController => field ??= Object.Need<RankingController>("Ranking");
}
