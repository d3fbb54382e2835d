/*
 * Sets aside items whose ids the tables lack, amounts included, and hands them back once the ids
 * return.
 */
namespace Server.Features;

public sealed partial class RetiredThings
{
    public Dictionary<int, int> Items { get; set; } = [];

    sealed class ItemRetirement : IRetirement
    {
        public void Fit(PlayerRecord player, RetiredThings retired, MasterData master) =>
            retired.Sort(player.Items, retired.Items, item => master.Items.ContainsKey(item.Key));
    }
}
