using System.Text.Json;
using Microsoft.Extensions.Logging;
using Server.Storage;

namespace Server.Features;

/// <summary>
/// What a player owns but the tables no longer have, until they have it again. Each feature that has such things adds
/// their list in a part of this class, with its <see cref="IRetirement"/>.
/// </summary>
public sealed partial class RetiredThings
{
    bool _isEmpty = true;

    /// <summary>Fits the records of all players to the tables.</summary>
    public static async Task FitRecords(
        PlayerStore store,
        MasterData master,
        IEnumerable<IRetirement> features,
        ILogger log
    )
    {
        using var transaction = await store.BeginTransaction();
        foreach (var (userId, mid, document) in store.ReadAll())
        {
            try
            {
                if (Fit(document, master, features) is not { } fitted)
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
    static byte[]? Fit(byte[] document, MasterData master, IEnumerable<IRetirement> features)
    {
        var player = PlayerRecord.Open(document);
        var before = player.Save();
        var retired = player.Retired ?? new RetiredThings();
        foreach (var feature in features)
            feature.Fit(player, retired, master);
        player.Retired = retired._isEmpty ? null : retired;
        var after = player.Save();
        return after.AsSpan().SequenceEqual(before) ? null : after;
    }

    void Sort<T>(ICollection<T> owned, ICollection<T> retired, Func<T, bool> isKnown)
    {
        T[] all = [.. owned, .. retired];
        owned.Clear();
        retired.Clear();
        foreach (var thing in all)
            (isKnown(thing) ? owned : retired).Add(thing);
        _isEmpty &= retired.Count == 0;
    }
}
