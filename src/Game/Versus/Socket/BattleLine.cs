using System.Collections.Concurrent;

namespace Lumo;

/// <summary>
/// One connection of a battle. What happens on it, on whichever thread, waits here until a frame of the game takes it:
/// all of the protocol runs on the main thread.
/// </summary>
public abstract class BattleLine
{
    readonly ConcurrentQueue<(Happening, byte[])> _happenings = [];

    public enum Happening
    {
        Opened,
        Received,

        /// <summary>Comes last, also from a line that never opened.</summary>
        Closed,
    }

    /// <summary>Begins to connect to an address. Tests put a line here whose frames take the same time in every run.</summary>
    internal static Func<string, BattleLine> Open { get; set; } = static address => new WebSocketLine(address);

    public bool TryTake(out (Happening What, byte[] Frame) happening) => _happenings.TryDequeue(out happening);

    /// <summary>Returns at once. A frame that can't be sent any more is lost.</summary>
    public abstract void Send(byte[] frame);

    /// <summary>Ends the connection, after what was sent before.</summary>
    public abstract void Close();

    protected void Tell(Happening what, byte[]? frame = null) => _happenings.Enqueue((what, frame ?? []));
}
