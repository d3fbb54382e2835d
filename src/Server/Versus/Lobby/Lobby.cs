namespace Server.Features;

/// <summary>
/// Pairs players, in memory. Only commands come here, one after the other, and it has no timer: who has stopped asking
/// is passed over, and later forgotten.
/// </summary>
public sealed class Lobby(GameServerOptions options, Relay relay)
{
    /// <summary>A game asks every two seconds. One that has missed two turns is not paired.</summary>
    static readonly TimeSpan Absence = TimeSpan.FromSeconds(5);
    static readonly TimeSpan WaitForFriend = TimeSpan.FromSeconds(15);

    /// <summary>Longer than any battle, with the dialogs that may stand before its report.</summary>
    static readonly TimeSpan Memory = TimeSpan.FromHours(1);

    readonly long _start = options.Clock.GetTimestamp();
    readonly Dictionary<int, LobbyEntry> _entries = [];

    /// <summary>The time since the server's start, which no change of the date moves.</summary>
    public TimeSpan Now => options.Clock.GetElapsedTime(_start);

    /// <summary>The sender's entry, if there is one. Asking counts as a sign of life.</summary>
    public LobbyEntry? Visit(Call call)
    {
        if (!_entries.TryGetValue(call.Player.UserId, out var entry))
            return null;
        entry.LastSeen = Now;
        entry.Seat?.Battle.NoteAlive(entry.Seat);
        return entry;
    }

    /// <summary>Replaces the sender's entry, unless this only repeats the command that made it.</summary>
    public void Enter(Call call, EntryType type, int wanted)
    {
        foreach (var old in _entries.Values.Where(entry => Now - entry.LastSeen > Memory).ToList())
            _entries.Remove(old.Who.UserId);
        var known = _entries.GetValueOrDefault(call.Player.UserId);
        if (known is { IsPrepared: false } && (known.Type, known.Wanted) == (type, wanted) && IsPresent(known))
            return;
        Leave(call);
        _entries[call.Player.UserId] = new(Contestant.Of(call.Player), type, wanted, Now);
    }

    public void Leave(Call call)
    {
        if (_entries.Remove(call.Player.UserId, out var entry))
            entry.Seat?.Battle.Leave(entry.Seat);
    }

    /// <summary>Finds the sender a rival if it can: a player before the server's own.</summary>
    public Progress Search(Call call, LobbyEntry entry)
    {
        if (entry.Seat is null && !TryPairWithPlayer(entry))
            PairWithRivalIfDue(call, entry);
        return entry.Seat switch
        {
            { Battle.IsClosed: true } => Progress.Cancelled,
            not null => Progress.Matched,
            _ => Now - entry.Since < WaitForFriend ? Progress.Searching : Progress.TimedOut,
        };
    }

    bool IsPresent(LobbyEntry entry) => Now - entry.LastSeen <= Absence;

    bool TryPairWithPlayer(LobbyEntry entry)
    {
        var other = _entries
            .Values.Where(other => other.Seat is null && IsPresent(other) && entry.Wants(other) && other.Wants(entry))
            .MinBy(other => other.Since);
        if (other is null)
            return false;
        var seats = relay.Open(entry.Who, other.Who).Seats;
        (entry.Seat, other.Seat) = (seats[0], seats[1]);
        return true;
    }

    void PairWithRivalIfDue(Call call, LobbyEntry entry)
    {
        var hasWaited = (Now - entry.Since).TotalSeconds >= call.Master.Versus.SecondsUntilStranger;
        var who =
            entry.Type == EntryType.Random ? (hasWaited ? Contestant.Stranger(call) : null)
            : call.Friends.Find(entry.Wanted) is SimulatedFriend friend ? Contestant.Of(friend)
            : null;
        if (who is null)
            return;
        var pace = call.Player.Battles.RivalPace(call.Master.Versus, call.Player.Scores.Best);
        entry.Seat = relay.Open(entry.Who, who, new Rival(call.Master, pace, new Random(call.Random.Next()))).Seats[0];
    }
}
