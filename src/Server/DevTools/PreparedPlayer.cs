using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>
/// A player for tests and developers to start as: a file of content/master/players, which names only what differs from
/// a new account. Unless it says otherwise, the player has the tutorial behind them.
/// </summary>
public sealed class PreparedPlayer
{
    const int StockOfEverything = 99;

    /// <summary>None: the name that a new account would get.</summary>
    public string? Name { get; init; }

    [Range(0, TutorialSteps.Last)]
    public int TutorialStep { get; init; } = TutorialSteps.Last;

    /// <summary>Today's login bonus and gift have been given, so the home screen opens without them.</summary>
    public bool WasHomeToday { get; init; }

    [Range(1, 100)]
    public int Level { get; init; } = 1;

    [Range(0, Purse.Max)]
    public int? Opals { get; init; }

    [Range(0, Purse.Max)]
    public int? Coins { get; init; }

    [Range(0, Features.Hearts.Max)]
    public int? Hearts { get; init; }

    /// <summary>In place of a new account's. The first two are leader and companion.</summary>
    public PreparedCharacter[] Characters { get; init; } = [];

    /// <summary>Items, sweets and furniture on top of a new account's.</summary>
    public Reward[] Things { get; init; } = [];

    /// <summary>
    /// Every character fully grown, all furniture, and plenty of every item and sweet, however the tables grow.
    /// </summary>
    public bool OwnsEverything { get; init; }

    [Range(1, PlayerRecord.MaxRooms)]
    public int Rooms { get; init; } = 1;

    /// <summary>What waits in the present box.</summary>
    public Reward[] Presents { get; init; } = [];

    public Scores Scores { get; init; } = new();

    public int[] ClearedMissions { get; init; } = [];

    /// <summary>The cells are numbered row by row, from 1.</summary>
    public int[] ClearedBingoCells { get; init; } = [];

    /// <summary>The counters of somebody who takes part in the week's event.</summary>
    public EventStanding? Event { get; init; }

    /// <summary>The platform's key of a prepared player, unless a test chooses another.</summary>
    public static string MidOf(string name) => $"prepared-{name}";

    public PlayerRecord ToRecord(MasterData master, int userId, string mid, DateTime now)
    {
        var player = PlayerRecord.NewAccount(master, userId, mid, now);
        SetNumbers(player, master);
        GiveCharacters(player, master);
        GiveThings(player, master, now);
        SetProgress(player, now);
        if (Event is not null)
            player.Join(WeeklyEvent.At(now), Event with { Keys = [.. Event.Keys] });
        return player;
    }

    void SetNumbers(PlayerRecord player, MasterData master)
    {
        player.Name = Name ?? player.Name;
        player.TutorialStep = TutorialStep;
        player.Exp = Levels.StartOf(master.Levels.Player, Level);
        player.Opals.Free = Opals ?? player.Opals.Free;
        player.Coins.Free = Coins ?? player.Coins.Free;
        player.Hearts.Count = Hearts ?? player.Hearts.Count;
    }

    void GiveCharacters(PlayerRecord player, MasterData master)
    {
        if (Characters.Length > 0)
        {
            player.Characters = [.. Characters.Select(character => character.ToOwned(master))];
            (player.Leader, player.Companion) = (Characters[0].Id, Characters.ElementAtOrDefault(1)?.Id ?? 0);
        }
        if (OwnsEverything)
            player.Characters =
            [
                .. master.Characters.Keys.Select(id => PreparedCharacter.FullyGrown(id).ToOwned(master)),
            ];
    }

    void GiveThings(PlayerRecord player, MasterData master, DateTime now)
    {
        if (OwnsEverything)
        {
            player.Furniture = [.. master.Furniture.Keys];
            player.Items = new(master.Items.Keys.ToDictionary(id => id, _ => StockOfEverything));
            player.Sweets = new(master.Sweets.Keys.ToDictionary(id => id, _ => StockOfEverything));
        }
        foreach (var thing in Things)
            player.Receive(thing, master, now);
        // The first draw has brought somebody new, for whom the next two steps have a place.
        if (TutorialStep is TutorialSteps.ChooseLeader or TutorialSteps.ChooseCompanion && player.Characters.Count == 2)
        {
            var newcomer = master.Gacha.Boxes[0].Copies.Keys.First(id => player.Find(id) is null);
            player.Receive(Reward.Character(newcomer), master, now);
        }
        foreach (var present in Presents)
            player.Presents.Add(present, PresentReason.Mission, now);
        while (player.Rooms.Count < Rooms)
            player.Rooms.Add(master.FirstRoom());
    }

    void SetProgress(PlayerRecord player, DateTime now)
    {
        player.Scores = Scores with { Monday = player.Scores.Monday, RankingPaid = player.Scores.RankingPaid };
        player.Missions.Day = DateOnly.FromDateTime(now);
        player.Missions.Cleared = [.. ClearedMissions];
        foreach (var cell in ClearedBingoCells)
            player.Bingo.Clear(cell - 1);
        if (WasHomeToday)
            (player.Logins.Last, player.Logins.Day, player.RoomGiftTaken) = (player.Joined, 1, player.Joined);
    }
}
