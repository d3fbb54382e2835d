using System.Reflection;
using Server.Features;
using Server.Master;

namespace Server.Tests;

/// <summary>
/// A player who has the most of everything, in the longest form that it can take, after ten years of play. Each feature
/// fills its own members, by a method "Fill…" in a part of this class.
/// </summary>
static partial class FullestPlayer
{
    const int FirstFriend = 100_001;
    const int Week = 640;

    static readonly DateTime Now = new(2036, 4, 4, 9, 0, 0);
    static readonly DateOnly Today = DateOnly.FromDateTime(Now);
    static readonly string LongestMid = new('m', 64);

    static MasterData Tables => TestMaster.Data;

    public static PlayerRecord Make()
    {
        var player = PlayerRecord.NewAccount(Tables, 123_456, LongestMid, Now);
        (player.Exp, player.AllowsNotices, player.TutorialStep) = (99_999_999, true, 150);
        foreach (var method in typeof(FullestPlayer).GetMethods(BindingFlags.Static | BindingFlags.NonPublic))
        {
            if (method.Name.StartsWith("Fill"))
                method.CreateDelegate<Action<PlayerRecord>>()(player);
        }
        return player;
    }

    static void FillPurses(PlayerRecord player)
    {
        player.Opals = player.Coins = new() { Paid = Purse.Max / 2, Free = Purse.Max / 2 };
        player.Hearts.Count = Hearts.Max;
        player.Items = new(Tables.Items.Keys.ToDictionary(id => id, _ => 9999));
        var order = new Order
        {
            Id = new('0', 32),
            When = Now,
            Paid = "munyora_opal_310",
        };
        player.Orders = [.. Enumerable.Repeat(order, 32)];
    }
}
