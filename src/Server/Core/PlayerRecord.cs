using System.Globalization;
using System.Text.Json;
using Server.Storage;

namespace Server.Features;

/// <summary>
/// Everything that the server keeps of one player, stored as one document. Each feature adds its members in a part of
/// this class. A member may be added at any time if 0 or empty is right for players who never had it; a stored name is
/// never changed, and never gets another meaning.
/// </summary>
public sealed partial class PlayerRecord
{
    public int UserId { get; set; }

    /// <summary>The platform's key of the player, sent with every command as "MID".</summary>
    public string Mid { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>The day on which the account was made.</summary>
    public DateOnly Joined { get; set; }

    public Purse Opals { get; set; } = new();

    public Purse Coins { get; set; } = new();

    public Hearts Hearts { get; set; } = new();

    public long Exp { get; set; }

    public bool AllowsNotices { get; set; }

    /// <summary>Tickets and the like, by id.</summary>
    public SortedDictionary<int, int> Items { get; set; } = [];

    public RetiredThings? Retired { get; set; }

    /// <summary>The state of a player who has just signed up.</summary>
    public static PlayerRecord NewAccount(MasterData master, int userId, string mid, DateTime now)
    {
        var start = master.NewAccount;
        var player = new PlayerRecord
        {
            UserId = userId,
            Mid = mid,
            Name = string.Format(CultureInfo.InvariantCulture, start.Name, userId - PlayerStore.FirstUserId + 1),
            Joined = DateOnly.FromDateTime(now),
            TutorialStep = start.TutorialStep,
            Opals = { Free = start.Opals },
            Coins = { Free = start.Coins },
            Hearts = { Count = Hearts.Full, Since = now },
            Characters = [.. start.Characters.Select(id => new OwnedCharacter { Id = id })],
            Leader = start.Characters[0],
            Companion = start.Characters.ElementAtOrDefault(1),
            Furniture = [.. start.Furniture],
            Rooms = [master.FirstRoom()],
            Room = 1,
            Scores = { Monday = Calendar.MondayOf(now), RankingPaid = Calendar.MondayOf(now) },
            DeliveredUntil = now,
        };
        foreach (var thing in start.Things)
            player.Receive(thing, master, now);
        return player;
    }

    /// <summary>
    /// Reads a document that this build or an earlier one has stored; a <see cref="JsonException"/> if it can't be read.
    /// </summary>
    public static PlayerRecord Open(ReadOnlySpan<byte> document)
    {
        try
        {
            return JsonSerializer.Deserialize(document, PlayerJson.Default.PlayerRecord)
                ?? throw new JsonException("The document of a player is empty.");
        }
        catch (Exception mistake) when (mistake is FormatException or ArgumentException)
        {
            // A wrong time or day.
            throw new JsonException(mistake.Message, mistake);
        }
    }

    /// <summary>The document to store.</summary>
    public byte[] Save() => JsonSerializer.SerializeToUtf8Bytes(this, PlayerJson.Default.PlayerRecord);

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
                ReceiveHearts(thing.Amount, PresentReason.None, now);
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

    /// <summary>Hearts that there is no room for wait in the present box.</summary>
    public void ReceiveHearts(int count, PresentReason reason, DateTime now)
    {
        if (Hearts.Add(count, now) is > 0 and var rest)
            Presents.Add(new() { Type = ObjectType.Heart, Amount = rest }, reason, now);
    }

    /// <summary>Takes so many of an item. False, and nothing taken, if there are too few.</summary>
    public bool TryTake(int item, int amount)
    {
        if (Items.GetValueOrDefault(item) < amount)
            return false;
        Items[item] -= amount;
        return true;
    }
}
