namespace Server.Features;

// What the relay does with each frame.
public sealed partial class Battle
{
    /// <summary>Takes a frame from a seat's connection. One that names another battle or player is dropped.</summary>
    public void Receive(Seat seat, IPeer from, ReadOnlySpan<byte> json)
    {
        lock (_lock)
        {
            if (seat.Peer != from || seat.Allowance == 0)
                return;
            seat.Allowance--;
            if (
                BattleFrame.Read(json) is not { PoolId: PoolId } frame
                || (frame.GameId, frame.Mid) != (Id, seat.Who.Mid)
            )
                return;
            seat.SilentTicks = 0;
            Take(seat, frame);
        }
    }

    void Take(Seat seat, BattleFrame frame)
    {
        switch (frame)
        {
            case { Cmd: "init" }:
                Tell(seat, "inited");
                break;
            case { Cmd: "ready" }:
                TakeReady(seat);
                break;
            case { Cmd: "ping" }:
                Tell(seat, "pinged");
                break;
            case { Cmd: "sync", Data: { } state } when IsStarted && seat.Final is null:
                TakeState(seat, state);
                break;
            case { Cmd: "gameover", Data: { } state } when IsStarted:
                TakeGameOver(seat, state);
                break;
        }
    }

    /// <summary>A game drops a "start" that comes before its "readied". After a reconnection only it is told again.</summary>
    void TakeReady(Seat seat)
    {
        var wasStarted = IsStarted;
        seat.IsReady = true;
        Tell(seat, "readied");
        if (IsStarted)
            Tell(seat, "start");
        if (IsStarted && !wasStarted)
            Tell(seat.Other, "start");
        // The rival's last word may have come while this side was away, and the server's own rival says it only once.
        if (seat.Final is null && seat.Other.Final is { } final)
            Tell(seat, "sync", final);
    }

    /// <summary>Giving up ends the rival's play too, so it is final: neither a later word nor vanishing takes it back.</summary>
    void TakeState(Seat seat, BoardState state)
    {
        if (state.IsGiveUp)
            seat.Final = state;
        if (seat == Seats[0])
            _rival?.Hear(state);
        Tell(seat.Other, "sync", state);
    }

    /// <summary>
    /// A game heeds its rival's "gameover" only after its own. Until then it gets the last state as a "sync", and each
    /// side's first word is the one that counts.
    /// </summary>
    void TakeGameOver(Seat seat, BoardState state)
    {
        seat.Final ??= state;
        seat.AwaitsEnd = true;
        if (!IsDecided)
        {
            TakeState(seat, seat.Final);
            return;
        }
        foreach (var side in Seats.Where(static side => side.AwaitsEnd))
        {
            Tell(side, "gameover", side.Other.Final);
            Tell(side, "end");
        }
    }

    void Tell(Seat seat, string command, BoardState? state = null, string message = "") =>
        seat.Peer?.Send(
            new BattleFrame(
                PoolId,
                Id,
                state is null ? "" : seat.Other.Who.Mid,
                command,
                message,
                state ?? BoardState.None
            ).Write()
        );
}
