using static Lumo.SocketQueue;
using static Lumo.SocketQueue.QueueClientCommand;

namespace Lumo;

// The way of frames to and from the server, and the coming back after a broken connection.
public sealed partial class PuzzleMultiPlayController
{
    /// <summary>So many closes in a row end the battle.</summary>
    const int RECONNECTION_RETRY = 3;
    const float ReconnectionSeconds = 1;

    /// <summary>Milliseconds of rest after a "sync". Those that are due meanwhile go out as one.</summary>
    const int SEND_DELAY_LONG = 100;

    readonly List<SocketQueue> _sendQueue = [];
    readonly Queue<SocketQueue> _receiveQueue = [];
    BattleLine? _line;
    bool _isConnected;
    bool _isAutoSync;
    int _reconnectingRetry;
    float _sendDelay;

    /// <summary>From now on the player's side goes out as often as the socket allows.</summary>
    public void SetAutoSync() => _isAutoSync = true;

    void ConnectGameServer() => _line = IsLoopBack ? new LoopBackLine() : BattleLine.Open(_lobby.ServerURL ?? "");

    SocketQueue CreateQueue(string cmd, SocketQueueGameData? data = null) =>
        new()
        {
            PoolID = _lobby.PoolID,
            GameID = _lobby.GameID,
            Mid = Common.Inst.AppData.MID,
            Cmd = cmd,
            Data = data ?? new(),
        };

    void Send(SocketQueue frame)
    {
        if (frame.Cmd == SYNC && _sendQueue is [.., { Cmd: SYNC } waiting])
            _sendQueue[^1] = waiting with { Data = waiting.Data!.Merge(frame.Data!) };
        else
            _sendQueue.Add(frame);
    }

    void SendFrames()
    {
        if ((_sendDelay -= Time.RealDelta) > 0 || !_isConnected)
            return;
        if (_isAutoSync)
            SendGameData(0, 0, ClockTime);
        while (_sendDelay <= 0 && _sendQueue is [var frame, ..])
        {
            _sendQueue.RemoveAt(0);
            _line!.Send(frame.Write());
            _sendDelay = frame.Cmd == SYNC ? SEND_DELAY_LONG / 1000f : 0;
        }
    }

    /// <summary>An awaited reply ends its wait before any frame is handled, also for those that came just before it.</summary>
    void ReceiveFrames()
    {
        while (_line!.TryTake(out var happening))
        {
            if (happening.What == BattleLine.Happening.Opened)
                WsOnOpen();
            else if (happening.What == BattleLine.Happening.Received)
                WsOnMessage(happening.Frame);
            else
                WsOnClose();
        }
        while (_receiveQueue.TryDequeue(out var frame))
        {
            if (_waitForQueueData is null || frame.Cmd is GAMEOVER or PING or PINGED or ERROR)
                Handle(frame);
        }
    }

    void WsOnOpen()
    {
        (_isConnected, _reconnectingRetry) = (true, 0);
        SendWithWaitForCommand(CreateQueue(QueueServerCommand.INIT), INITED, WAIT_FOR_QUEUE_MAX_RETRY);
    }

    void WsOnMessage(byte[] json)
    {
        if (Read(json) is not { } frame)
        {
            Log.Warning($"{json.Length} bytes on the battle's socket are no frame");
            return;
        }
        _receiveQueue.Enqueue(frame);
        if (frame.Cmd == _waitForQueueData?.WaitCommand)
            _waitForQueueData = null;
    }

    /// <summary>Before the start and after the game over, the play's own time limits end the battle.</summary>
    void WsOnClose()
    {
        _isConnected = false;
        if (!IsReceivedStart || IsGameOver)
            return;
        if (++_reconnectingRetry < RECONNECTION_RETRY)
            Start(Reconnect());
        else
            AbortAsError();
    }

    IEnumerator<Wait> Reconnect()
    {
        yield return Wait.RealSeconds(ReconnectionSeconds);
        if (!_isReleased)
            ConnectGameServer();
    }
}
