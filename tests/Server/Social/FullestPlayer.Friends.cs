using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    /// <summary>A request for a heart is the longest present, since it names its friend twice.</summary>
    static void FillPresents(PlayerRecord player)
    {
        var box = player.Presents;
        box.LastId = 500_000;
        foreach (var friend in Enumerable.Range(FirstFriend, PresentBox.Capacity - 1))
            box.TryAddFromFriend(new() { Type = ObjectType.Beg, Id = friend }, friend, Now);
        var coins = new Reward { Type = ObjectType.Coin, Amount = 50_000_000 };
        box.Add(coins, PresentReason.Bingo, Now);
        box.Add(coins, PresentReason.Bingo, Now);
    }

    static void FillFriends(PlayerRecord player)
    {
        (player.LastSeen, player.VisitorTurn) = (Now, 999);
        player.ListedPlayers = [.. Enumerable.Range(FirstFriend, 20)];
        foreach (var id in Enumerable.Range(FirstFriend, PlayerRecord.MaxBonds))
            player.Friends[id] = new()
            {
                HeartSent = Now,
                FirstHeartSent = Now,
                Begged = Now,
                CandyGiven = Today,
                Stroked = Today,
                GiftsSent = Today,
                GiftCount = 3,
                Intimacy = 20_000,
            };
        // More often than any of the three lists is long.
        foreach (var friend in Enumerable.Range(FirstFriend, 100))
        {
            player.Gifts.NoteSent(friend, Now);
            player.Gifts.TryLeave(friend, Now);
            player.Gifts.OpenAll();
        }
        while (player.Gifts.TryLeave(FirstFriend, Now)) { }
        foreach (var person in Tables.Invitations.People)
            player.Invites.TryAdd(person.Id, Today);
    }
}
