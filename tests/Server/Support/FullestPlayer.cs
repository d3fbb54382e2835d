using Server.Features;
using Server.Master;

namespace Server.Tests;

/// <summary>A player who has the most of everything, in the longest form that it can take, after ten years of play.</summary>
static class FullestPlayer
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
        FillPurses(player);
        FillCollection(player);
        FillRoom(player);
        FillPresents(player.Presents);
        FillFriends(player);
        FillMissions(player);
        FillPlays(player);
        FillContests(player);
        return player;
    }

    static void FillPurses(PlayerRecord player)
    {
        player.Opals = player.Coins = new() { Paid = Purse.Most / 2, Free = Purse.Most / 2 };
        player.Hearts.Count = Hearts.Most;
        player.Items = new(Tables.Items.Keys.ToDictionary(id => id, _ => 9999));
        var order = new Order
        {
            Id = new('0', 32),
            When = Now,
            Paid = "munyora_opal_310",
        };
        player.Orders = [.. Enumerable.Repeat(order, 32)];
        player.Logins = new()
        {
            Last = Today,
            Day = 7,
            Campaign = 2,
            CampaignDay = 5,
            IsWelcomed = true,
            CampaignRound = Week / 4,
            OpalsToCome = 999,
            OpalDays = 30,
            LastOpals = Today,
        };
    }

    static void FillCollection(PlayerRecord player)
    {
        player.Characters = [.. Tables.Characters.Keys.Select(Grown)];
        player.GachaPoints = 999_999;
        var lineups = Tables.Gacha.Boxes.Append(Tables.Gacha.Pickups.MaxBy(lineup => lineup.Copies.Count)!);
        player.GachaBoxes =
        [
            .. lineups.Select(box => new GachaBox
            {
                Box = 1160,
                Drawn = new(box.Copies),
                Week = Week,
            }),
        ];
    }

    static OwnedCharacter Grown(int id) =>
        new()
        {
            Id = id,
            Exp = 73_210,
            Released = 9,
            SkillExp = 100,
            Intimacy = 20_000,
            IsNew = true,
            IsFavourite = true,
            Stroked = Today,
            HungryAt = Now,
        };

    static void FillRoom(PlayerRecord player)
    {
        player.Rooms = [.. Enumerable.Repeat(player.Rooms[0], PlayerRecord.MostRooms)];
        player.Furniture = player.NewFurniture = [.. Tables.Furniture.Keys];
        player.Sweets = new(Tables.Sweets.Keys.ToDictionary(id => id, _ => 9999));
        (player.CakeGiven, player.MayGetCakeBonus, player.SweetServed, player.RoomGiftTaken) = (Now, true, 2, Today);
    }

    /// <summary>A request for a heart is the longest present, since it names its friend twice.</summary>
    static void FillPresents(PresentBox box)
    {
        (box.LastId, box.HasUnreportedReceipt) = (500_000, true);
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
        foreach (var id in Enumerable.Range(FirstFriend, PlayerRecord.MostBonds))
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

    /// <summary>An open mission takes more room than a cleared one, and of a ladder only one rung keeps a value.</summary>
    static void FillMissions(PlayerRecord player)
    {
        var (log, missions) = (player.Missions, Tables.Missions);
        var tops = missions.Normal.GroupBy(rung => rung.Condition).Select(ladder => ladder.Last());
        var open = missions.Sheets.SelectMany(sheet => sheet.Panels).Concat(tops).Concat(missions.DailyOn(Today));
        log.Values = open.ToDictionary(mission => mission.Id, mission => Math.Max(mission.Goal - 1, 1L));
        log.Cleared = [.. missions.Normal.Except(tops).Concat(missions.Tutorial).Select(mission => mission.Id)];
        // A player who only ever fights battles is told of no mission.
        log.Untold = [.. missions.All().Select(mission => mission.Id)];
        (log.Day, log.WishDay, log.Sheet) = (Today, Today, missions.Sheets.Length);
        // Yesterday's wish may still be running beside today's.
        var wish = new CharacterWish
        {
            Character = 1027,
            Mission = 9999,
            Value = 9_999_999,
            Until = Now,
            IsUntold = true,
        };
        log.Wishes = [wish, wish];
        player.Bingo = new() { Values = [.. Enumerable.Repeat(999_999L, 9)], Cleared = BingoCard.Complete };
    }

    static void FillPlays(PlayerRecord player)
    {
        player.Scores = player.Scores with
        {
            MaxChain = 99,
            MaxCombo = 9999,
            MaxCoins = 99_999,
            Plays = 999_999,
            Bombs = 9_999_999,
            Best = 999_999_999,
            BestOfWeek = 999_999_999,
            BestOfLastWeek = 999_999_999,
        };
        player.Play = new()
        {
            Token = new('0', 32),
            Mode = Enum.GetValues<PlayMode>()[^1],
            Boosts = 0b111_111,
            Friend = FirstFriend,
            FriendCharacter = 1027,
            Kinds = [.. Tables.Characters.Keys.Take(5)],
            Companion = 1001,
            Since = Now,
            IsInEvent = true,
            IsExtended = true,
        };
    }

    static void FillContests(PlayerRecord player)
    {
        EventStanding standing = new()
        {
            Id = 4,
            Week = Week,
            IsCompleted = true,
            Mission = 20,
            Point = 9_999_999,
            Star = 5,
            Level = 8,
            BossHp = 999,
            Keys = [999, 999, 999],
            ToSend = 999,
            FromFriends = 999,
        };
        (player.Events, player.JoinedEvent, player.EventWeekShown) = (
            [standing with { Week = Week - 1 }, standing],
            standing.Id,
            Week
        );
        player.Battles = new()
        {
            Wins = 99_999,
            Losses = 99_999,
            LastOpponent = LongestMid,
            Pace = 123.456,
            PrizeDay = Today,
            Prizes = 3,
            ChallengeMet = Today,
        };
        player.Showdown = new()
        {
            Id = 2,
            Week = Week,
            Team = 2,
            Points = 999_999,
            ResultShown = true,
        };
    }
}
