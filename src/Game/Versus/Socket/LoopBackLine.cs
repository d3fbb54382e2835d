using static Lumo.SocketQueue;

namespace Lumo;

/// <summary>A battle without a server: the handshake is answered, and every frame comes back as the rival's.</summary>
sealed class LoopBackLine : BattleLine
{
    static readonly Dictionary<string, string> Answers = new()
    {
        [QueueServerCommand.INIT] = QueueClientCommand.INITED,
        [QueueServerCommand.READY] = QueueClientCommand.READIED,
        [QueueClientCommand.READIED] = QueueClientCommand.START,
    };

    public LoopBackLine() => Tell(Happening.Opened);

    public override void Send(byte[] frame)
    {
        Tell(Happening.Received, frame);
        if (Read(frame) is { } sent && Answers.TryGetValue(sent.Cmd, out var answer))
            Send((sent with { Cmd = answer }).Write());
    }

    public override void Close() => Tell(Happening.Closed);
}
