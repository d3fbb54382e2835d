using Server.Features;

namespace Game.Tests;

/// <summary>
/// Joins a game to the relay without a socket. The relay answers within the call and ticks with the test's clock, so a
/// battle takes the same frames in every run.
/// </summary>
public sealed class DirectLine : BattleLine, IPeer
{
    Seat? _seat;
    bool _isClosed;

    /// <param name="relay">None for a server that can't be reached.</param>
    public DirectLine(Relay? relay, string address)
    {
        if (relay is null || address == "")
        {
            Close();
            return;
        }
        Tell(Happening.Opened);
        _seat = relay.Connect(address[(address.LastIndexOf('/') + 1)..], this);
    }

    public override void Send(byte[] frame) => _seat?.Battle.Receive(_seat, this, frame);

    public override void Close()
    {
        if (_isClosed)
            return;
        _seat?.Battle.Disconnect(_seat, this);
        (_seat, _isClosed) = (null, true);
        Tell(Happening.Closed);
    }

    void IPeer.Send(byte[] frame) => Tell(Happening.Received, frame);
}
