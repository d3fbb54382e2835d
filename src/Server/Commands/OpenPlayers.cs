using System.Text.Json;
using Server.Storage;

namespace Server.Commands;

/// <summary>
/// The records that one transaction has opened. Each is read once, however often it is asked for, and
/// <see cref="Save"/> stores those that have changed.
/// </summary>
public sealed class OpenPlayers(PlayerStore store)
{
    readonly Dictionary<int, (PlayerRecord Record, byte[] Stored)> _open = [];
    readonly HashSet<int> _erased = [];

    /// <summary>Another player's record; none, too, if it can't be read, which must not stop those who know that player.</summary>
    public PlayerRecord? Find(int userId) =>
        _open.TryGetValue(userId, out var open) ? open.Record : OpenIfReadable(store.Find(userId));

    public PlayerRecord? Find(string mid) => OpenIfReadable(store.Find(mid));

    /// <summary>The user ids of the players who were at the title screen last, the latest first.</summary>
    public List<int> LastSeen(int most) => store.UserIdsByLatest(nameof(PlayerRecord.LastSeen), most);

    /// <summary>Makes the record of an account. If the account exists, it keeps its user id and nothing else.</summary>
    public PlayerRecord Create(string mid, Func<int, PlayerRecord> makeForUserId)
    {
        var record = makeForUserId(store.Find(mid)?.UserId ?? store.NewUserId());
        _open[record.UserId] = (record, Stored: []);
        return record;
    }

    public void Erase(PlayerRecord player)
    {
        _open.Remove(player.UserId);
        _erased.Add(player.UserId);
    }

    internal PlayerRecord? Open(Account? account)
    {
        if (account is null || _erased.Contains(account.UserId))
            return null;
        if (!_open.TryGetValue(account.UserId, out var open))
            _open[account.UserId] = open = (PlayerRecord.Open(account.Document), account.Document);
        return open.Record;
    }

    PlayerRecord? OpenIfReadable(Account? account)
    {
        try
        {
            return Open(account);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Writes all changes into the running transaction. False if there were none.</summary>
    internal bool Save()
    {
        var hasChanged = _erased.Count > 0;
        foreach (var userId in _erased)
            store.Erase(userId);
        foreach (var (userId, (record, stored)) in _open)
        {
            var document = record.Save();
            if (document.AsSpan().SequenceEqual(stored))
                continue;
            store.Save(userId, record.Mid, document);
            hasChanged = true;
        }
        return hasChanged;
    }
}
