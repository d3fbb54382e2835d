namespace Game.Tests;

/// <summary>A battle's line on which the test plays the server.</summary>
sealed class ScriptedLine : BattleLine
{
    public ScriptedLine() => Tell(Happening.Opened);

    public List<SocketQueue> Sent { get; } = [];

    public void Say(string command, SocketQueue.SocketQueueGameData? state = null) =>
        Say(new SocketQueue { Cmd = command, Data = state }.Write());

    public void Say(byte[] frame)
    {
        Tell(Happening.Received, frame);
        Frames(2);
    }

    public int Count(string command) => Sent.Count(frame => frame.Cmd == command);

    public override void Send(byte[] frame) => Sent.Add(SocketQueue.Read(frame)!);

    public override void Close() => Tell(Happening.Closed);
}
