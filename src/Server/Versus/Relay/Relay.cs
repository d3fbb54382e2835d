using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Server.Features;

/// <summary>
/// The running battles, found by their seats' tokens. Each has a lock and a timer of its own, so a battle waits neither
/// for another nor for a command.
/// </summary>
public sealed class Relay(GameServerOptions options, ILogger<Relay> log) : IDisposable
{
    static readonly TimeSpan Tick = TimeSpan.FromSeconds(1) / Battle.TicksPerSecond;

    readonly ConcurrentDictionary<string, Seat> _seats = [];
    readonly ConcurrentDictionary<Battle, ITimer> _timers = [];
    int _lastId;

    /// <summary>Seats a connection. One whose token opens no battle is told so and closed, and gets none.</summary>
    public Seat? Connect(string token, IPeer peer)
    {
        if (_seats.TryGetValue(token, out var seat) && seat.Battle.TryConnect(seat, peer))
            return seat;
        peer.Send(new BattleFrame(Cmd: "err", Msg: "there is no such battle", Data: BoardState.None).Write());
        peer.Close();
        return null;
    }

    public void Dispose()
    {
        foreach (var battle in _timers.Keys)
            Remove(battle);
    }

    /// <param name="rival">Plays for the second contestant; none if that is a player.</param>
    internal Battle Open(Contestant first, Contestant second, Rival? rival = null)
    {
        var battle = new Battle(Interlocked.Increment(ref _lastId), first, second, rival);
        foreach (var seat in battle.Seats)
            _seats[seat.Token] = seat;
        _timers[battle] = options.Clock.CreateTimer(_ => Advance(battle), state: null, Tick, Tick);
        return battle;
    }

    /// <summary>An exception that left the timer would end the server, and so all other battles and games.</summary>
    void Advance(Battle battle)
    {
        try
        {
            battle.Tick();
        }
        catch (Exception error)
        {
            log.LogError(error, "Battle {Id} failed", battle.Id);
            battle.BreakOff("the server has failed");
        }
        if (battle.IsClosed)
            Remove(battle);
    }

    void Remove(Battle battle)
    {
        battle.Close();
        foreach (var seat in battle.Seats)
            _seats.TryRemove(seat.Token, out _);
        if (_timers.TryRemove(battle, out var timer))
            timer.Dispose();
    }
}
