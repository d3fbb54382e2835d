using System.Text.Json;
using Microsoft.Extensions.Logging;
using Server.Storage;

namespace Server.Features;

/// <summary>
/// What a player owns but the tables no longer have. It is taken out of the record when the server starts, so that no
/// command meets an unknown id, and goes back when the tables have it again.
/// </summary>
public sealed class RetiredThings
{
    public List<OwnedCharacter> Characters { get; set; } = [];

    public Dictionary<int, int> Items { get; set; } = [];

    public Dictionary<int, int> Sweets { get; set; } = [];

    public List<int> Furniture { get; set; } = [];

    public List<Present> Presents { get; set; } = [];

    bool IsEmpty => Characters.Count + Items.Count + Sweets.Count + Furniture.Count + Presents.Count == 0;

    /// <summary>Fits the records of all players to the tables.</summary>
    public static async Task FitRecords(PlayerStore store, MasterData master, ILogger log)
    {
        using var transaction = await store.BeginTransaction();
        foreach (var (userId, mid, document) in store.ReadAll())
        {
            try
            {
                if (Fit(document, master) is not { } fitted)
                    continue;
                store.Save(userId, mid, fitted);
                log.LogWarning("The things of player {UserId} are fitted to the changed tables", userId);
            }
            catch (JsonException mistake)
            {
                log.LogError("The record of player {UserId} can't be read: {Reason}", userId, mistake.Message);
            }
        }
        transaction.Commit();
    }

    /// <summary>None if the record fits as it is.</summary>
    static byte[]? Fit(byte[] document, MasterData master)
    {
        var player = PlayerRecord.Open(document);
        var before = player.Save();
        var retired = player.Retired ?? new RetiredThings();
        Sort(player.Characters, retired.Characters, owned => master.Characters.ContainsKey(owned.Id));
        Sort(player.Items, retired.Items, item => master.Items.ContainsKey(item.Key));
        Sort(player.Sweets, retired.Sweets, sweet => master.Sweets.ContainsKey(sweet.Key));
        Sort(player.Furniture, retired.Furniture, master.Furniture.ContainsKey);
        Sort(player.Presents.Waiting, retired.Presents, present => IsKnown(present, master));
        player.Retired = retired.IsEmpty ? null : retired;
        FitTeam(player, master);
        FitRooms(player, master);
        var after = player.Save();
        return after.AsSpan().SequenceEqual(before) ? null : after;
    }

    static void Sort<T>(ICollection<T> owned, ICollection<T> retired, Func<T, bool> isKnown)
    {
        T[] all = [.. owned, .. retired];
        owned.Clear();
        retired.Clear();
        foreach (var thing in all)
            (isKnown(thing) ? owned : retired).Add(thing);
    }

    static bool IsKnown(Present present, MasterData master) =>
        present.Type is not (ObjectType.Character or ObjectType.Furniture or ObjectType.Item or ObjectType.Sweets)
        || master.Exists(new Reward { Type = present.Type, Id = present.ObjectId });

    /// <summary>There is always a leader, if need be that of a new player.</summary>
    static void FitTeam(PlayerRecord player, MasterData master)
    {
        if (player.Characters.Count == 0)
            player.Characters.Add(new() { Id = master.NewAccount.Characters[0] });
        if (player.Find(player.Leader) is null)
            player.Leader = player.Characters[0].Id;
        if (player.Find(player.Companion) is null || player.Companion == player.Leader)
            player.Companion = 0;
        player.Missions.Wishes.RemoveAll(wish => player.Find(wish.Character) is null);
    }

    /// <summary>A new player's piece stands in, since a room can't do without its wall or floor.</summary>
    static void FitRooms(PlayerRecord player, MasterData master)
    {
        player.NewFurniture.IntersectWith(player.Furniture);
        foreach (var room in player.Rooms)
        foreach (var (slot, standIn) in master.FirstRoom().Index())
        {
            if (room[slot] == 0 || master.Furniture.ContainsKey(room[slot]))
                continue;
            room[slot] = standIn;
            if (standIn != 0)
                player.Furniture.Add(standIn);
        }
    }
}
