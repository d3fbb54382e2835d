namespace Server.Features;

/// <summary>
/// Passes the frames of two sides to each other, from their handshake to their common end. It counts time in its own
/// ticks, so a server that stalls blames no player for the silence.
/// </summary>
public sealed partial class Battle
{
    /// <summary>There is one pool of players.</summary>
    public const int PoolId = 1;

    public const int TicksPerSecond = 10;

    const int MaxSilentTicks = 15 * TicksPerSecond;

    /// <summary>How long a decided battle stays open, for a game that has yet to ask for its end.</summary>
    const int TicksAfterDecision = 60 * TicksPerSecond;

    // A game sends about one frame a tick. What exceeds this for long is dropped.
    const int FramesPerTick = 3;
    const int MaxFramesAtOnce = 60;

    readonly Lock _lock = new();

    /// <summary>Plays the second seat, unless a player does.</summary>
    readonly Rival? _rival;
    int _decidedTicks;

    internal Battle(int id, Contestant first, Contestant second, Rival? rival)
    {
        (Id, _rival) = (id, rival);
        Seats = [new(this, first) { Allowance = MaxFramesAtOnce }, new(this, second) { Allowance = MaxFramesAtOnce }];
        Seats[1].IsReady = rival is not null;
    }

    public int Id { get; }

    public Seat[] Seats { get; }

    public bool IsAgainstServer => _rival is not null;

    /// <summary>Nobody can connect any more.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Each side has told how its play has ended.</summary>
    public bool IsDecided => Array.TrueForAll(Seats, static seat => seat.Final is not null);

    /// <summary>The share of the better board that was free of shields in the end.</summary>
    public double Lead =>
        1 - Math.Max(0, Seats.Min(static seat => seat.Final?.MineShieldCount ?? 0)) / (double)BoardState.Cells;

    bool IsStarted => Array.TrueForAll(Seats, static seat => seat.IsReady);

    /// <summary>The rival has given up by its own word, and the seat's side hasn't.</summary>
    public bool IsWonBy(Seat seat)
    {
        lock (_lock)
            return seat is { Final.IsGiveUp: false, Other.Final.IsGiveUp: true };
    }

    /// <summary>Gives a seat to a connection, in place of an earlier one. False if the battle is closed.</summary>
    public bool TryConnect(Seat seat, IPeer peer)
    {
        lock (_lock)
        {
            if (IsClosed)
                return false;
            seat.Peer?.Close();
            seat.Peer = peer;
            return true;
        }
    }

    /// <summary>The seat stays the player's, who may come back.</summary>
    public void Disconnect(Seat seat, IPeer peer)
    {
        lock (_lock)
        {
            if (seat.Peer == peer)
                seat.Peer = null;
        }
    }

    /// <summary>Counts a command as a sign of life: a game that loads its board has no socket yet.</summary>
    public void NoteAlive(Seat seat)
    {
        lock (_lock)
            seat.SilentTicks = 0;
    }

    /// <summary>A player has turned to something else. If the outcome hung on that player, the other one is told.</summary>
    public void Leave(Seat seat)
    {
        lock (_lock)
        {
            if (!IsDecided && !seat.HasGivenUp)
                BreakOff($"{seat.Who.UserId} has left");
        }
    }

    public void Close()
    {
        lock (_lock)
        {
            IsClosed = true;
            foreach (var seat in Seats)
            {
                seat.Peer?.Close();
                seat.Peer = null;
            }
        }
    }

    /// <summary>Closes the battle, and tells both sides why.</summary>
    internal void BreakOff(string reason)
    {
        lock (_lock)
        {
            foreach (var seat in Seats)
                Tell(seat, "err", message: reason);
            Close();
        }
    }

    internal void Tick()
    {
        lock (_lock)
        {
            if (IsClosed)
                return;
            foreach (var seat in Seats)
            {
                seat.Allowance = Math.Min(seat.Allowance + FramesPerTick, MaxFramesAtOnce);
                seat.SilentTicks = MayBeSilent(seat) ? 0 : seat.SilentTicks + 1;
            }
            PlayRival();
            CloseIfDue();
        }
    }

    /// <summary>A game that waits for the start has nothing to say, and one that has given up has said all.</summary>
    bool MayBeSilent(Seat seat) => IsStarted ? seat.HasGivenUp : seat is { IsReady: true, Peer: not null };

    void PlayRival()
    {
        if (_rival is null)
            return;
        var seat = Seats[1];
        seat.SilentTicks = 0;
        if (!IsStarted || seat.Final is not null)
            return;
        var state = _rival.Play();
        if (state.IsGiveUp || seat.Other.Final is not null)
            TakeGameOver(seat, state);
        else
            Tell(seat.Other, "sync", state);
    }

    void CloseIfDue()
    {
        if (!IsDecided && Array.Find(Seats, static seat => seat.SilentTicks >= MaxSilentTicks) is { } silent)
            BreakOff($"{silent.Who.UserId} is silent");
        else if (IsDecided && ++_decidedTicks >= TicksAfterDecision)
            Close();
    }
}
