namespace Server.Tests;

/// <summary>What a player has, and the way to get more for money.</summary>
public static class Purses
{
    /// <summary>What the server holds of the player's hearts, coins and opals.</summary>
    public static async Task<(int Hearts, int Coins, int Opals)> Balances(this GameClient player)
    {
        var (home, title) = (await player.Send("Home/index"), await player.Send("Title/getMasterData"));
        return (home.Int("USER.AP"), title.Int("USER_SECOND_COIN.TOTAL"), title.Int("USER_FIRST_COIN.TOTAL"));
    }

    public static async Task<int> Opals(this GameClient player) =>
        (await player.Send("Shop/getFirstCoinBalanceAfterBuying")).Int("USER_FIRST_COIN.TOTAL");

    /// <summary>Begins a purchase, and gives the id under which the platform reports it as paid.</summary>
    public static async Task<string> NewOrder(this GameClient player) =>
        (await player.Send("PlexonApi/issueUniqueIDAfterAuthorization", ("PROVIDER_ID", 1))).Text("UNIQUE_ID");
}
