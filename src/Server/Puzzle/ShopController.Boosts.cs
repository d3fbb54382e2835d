namespace Server.Features;

public static partial class ShopController
{
    /// <summary>The boosts that the setup offers. They are paid when the play starts.</summary>
    public static void GetBoostShopData(Call call)
    {
        call.Reply["BOOST_ITEM_LIST"] = call
            .Master.Puzzle.Boosts.Select(
                (boost, index) =>
                    new Reply
                    {
                        ["ID"] = index + 1,
                        ["ITEM_ID"] = boost.Item,
                        ["PRICE"] = boost.Price,
                        ["IS_SPECIAL"] = 0,
                        ["DETAIL"] = call.Master.Items[boost.Item].Detail,
                    }
            )
            .ToArray();
        // The setup shows its way to versus while this is 1.
        call.Reply["MULTI_PLAY"] = new Reply { ["STATUS"] = new Reply { ["IS_ACTIVE"] = 1 } };
    }
}
