using System.Globalization;
using System.Text.Json;

namespace Server.Features;

/// <summary>
/// Everything that the server keeps of one player, stored as one document. A member may be added at any time if 0 or
/// empty is right for players who never had it; a stored name never changes its meaning.
/// </summary>
public sealed class PlayerRecord
{
    /// <summary>The skill experience that an owned character gains when the player gets it once more.</summary>
    public const int SkillExpOfTwin = 10;

    public const int MostRooms = 3;

    public int UserId { get; set; }

    /// <summary>The platform's name for the player, sent with every command as "MID".</summary>
    public string Mid { get; set; } = "";

    public string Name { get; set; } = "";

    public Purse Opals { get; set; } = new();

    public Purse Coins { get; set; } = new();

    public Hearts Hearts { get; set; } = new();

    public long Exp { get; set; }

    public int TutorialStep { get; set; }

    public bool AllowsNotices { get; set; }

    public List<OwnedCharacter> Characters { get; set; } = [];

    /// <summary>The leader's id, and the companion's or 0. Both are owned.</summary>
    public int Leader { get; set; }

    public int Companion { get; set; }

    /// <summary>Tickets and the like, by id.</summary>
    public SortedDictionary<int, int> Items { get; set; } = [];

    public SortedDictionary<int, int> Sweets { get; set; } = [];

    /// <summary>When a cake was last given.</summary>
    public DateTime CakeGiven { get; set; }

    public SortedSet<int> Furniture { get; set; } = [];

    public SortedSet<int> NewFurniture { get; set; } = [];

    /// <summary>The furniture of the open rooms, slot by slot from slot 1; 0 is an empty slot.</summary>
    public List<int[]> Rooms { get; set; } = [];

    /// <summary>The number of the room that is shown, from 1.</summary>
    public int Room { get; set; }

    public PresentBox Presents { get; set; } = new();

    public Scores Scores { get; set; } = new();

    public LoginDays Logins { get; set; } = new();

    /// <summary>The last day on which the room's first character handed over its gift.</summary>
    public DateOnly RoomGiftTaken { get; set; }

    public MissionLog Missions { get; set; } = new();

    public BingoCard Bingo { get; set; } = new();

    public List<ActionRelease> Releases { get; set; } = [];

    /// <summary>By the friend's user id.</summary>
    public SortedDictionary<int, FriendBond> Friends { get; set; } = [];

    public FriendGifts Gifts { get; set; } = new();

    public Invites Invites { get; set; } = new();

    /// <summary>Moves on when the friend who visits the room today is to be another one.</summary>
    public int VisitorTurn { get; set; }

    public int GachaPoints { get; set; }

    public List<GachaBox> GachaBoxes { get; set; } = [];

    public List<EventStanding> Events { get; set; } = [];

    /// <summary>The number of the event that the player is taking part in; 0 for none, or while panels are played.</summary>
    public int JoinedEvent { get; set; }

    public ShowdownSide? Showdown { get; set; }

    public OpenPlay? Play { get; set; }

    public BattleLog Battles { get; set; } = new();

    public List<Order> Orders { get; set; } = [];

    public RetiredThings? Retired { get; set; }

    /// <summary>The state of a player who has just signed up.</summary>
    public static PlayerRecord NewAccount(MasterData master, int userId, string mid, DateTime now)
    {
        var start = master.NewAccount;
        var player = new PlayerRecord
        {
            UserId = userId,
            Mid = mid,
            Name = string.Format(CultureInfo.InvariantCulture, start.Name, userId),
            TutorialStep = start.TutorialStep,
            Hearts = { Count = Hearts.Full, Since = now },
            Furniture = [.. start.Furniture],
            Rooms = [master.FirstRoom()],
            Room = 1,
            Leader = start.Characters[0],
            Companion = start.Characters.ElementAtOrDefault(1),
        };
        player.Opals.Give(start.Opals);
        player.Coins.Give(start.Coins);
        foreach (var id in start.Characters)
            player.Characters.Add(new() { Id = id });
        foreach (var thing in start.Things)
            player.Receive(thing, master, now);
        player.Scores.Monday = player.Scores.RankingPaid = Scores.MondayOf(now);
        return player;
    }

    /// <summary>Reads a document that this build or an earlier one has stored.</summary>
    public static PlayerRecord Open(ReadOnlySpan<byte> document) =>
        JsonSerializer.Deserialize(document, PlayerJson.Default.PlayerRecord)
        ?? throw new JsonException("The document of a player is empty.");

    /// <summary>The document to store.</summary>
    public byte[] Save() => JsonSerializer.SerializeToUtf8Bytes(this, PlayerJson.Default.PlayerRecord);

    public OwnedCharacter? Find(int character) => Characters.Find(owned => owned.Id == character);

    public int Level(MasterData master) => Levels.Reached(master.Levels.Player, Exp);

    /// <summary>Hands a thing over to the player.</summary>
    public void Receive(Reward thing, MasterData master, DateTime now)
    {
        switch (thing.Type)
        {
            case ObjectType.Opal:
                Opals.Give(thing.Amount);
                break;
            case ObjectType.Coin:
                Coins.Give(thing.Amount);
                break;
            case ObjectType.Heart:
                Hearts.Add(thing.Amount, now);
                break;
            case ObjectType.Item:
                Items[thing.Id] = Items.GetValueOrDefault(thing.Id) + thing.Amount;
                break;
            case ObjectType.Sweets:
                Sweets[thing.Id] = Sweets.GetValueOrDefault(thing.Id) + thing.Amount;
                break;
            case ObjectType.Furniture when Furniture.Add(thing.Id):
                NewFurniture.Add(thing.Id);
                break;
            case ObjectType.Character:
                ReceiveCharacter(thing.Id, thing.Amount, master);
                break;
        }
    }

    /// <summary>Takes so many of an item. False, and nothing taken, if there are too few.</summary>
    public bool TryTake(int item, int amount)
    {
        if (Items.GetValueOrDefault(item) < amount)
            return false;
        Items[item] -= amount;
        return true;
    }

    /// <summary>Hands over opals that were paid for with money.</summary>
    public void Deliver(Offer offer, DateTime now)
    {
        Opals.Pay(offer.Amount - offer.Bonus);
        if (!offer.Daily)
        {
            Opals.Give(offer.Bonus);
            return;
        }
        Logins.OpalsToCome += offer.Bonus;
        Logins.OpalDays = 0;
        Logins.LastOpals = DateOnly.FromDateTime(now);
    }

    void ReceiveCharacter(int id, int amount, MasterData master)
    {
        var owned = Find(id);
        if (owned is null)
        {
            owned = new() { Id = id, IsNew = true };
            Characters.Add(owned);
            amount--;
        }
        owned.GrowSkill(amount * SkillExpOfTwin, master);
    }
}
