using static Lumo.SocketQueue;
using static Lumo.SocketQueue.QueueClientCommand;

namespace Lumo;

// What each frame means, and the one reply that is waited for at a time.
public sealed partial class PuzzleMultiPlayController
{
    /// <summary>Passed as a game time, it has the time of the play's own clock sent.</summary>
    public const float ClockTime = float.MinValue;

    /// <summary>Seconds until a frame without an answer is sent again.</summary>
    const float WAIT_FOR_QUEUE_TIMEOUT = 2;

    // How often a frame is sent in all before the battle is given up.
    const int WAIT_FOR_QUEUE_MAX_RETRY = 3;
    const int WAIT_FOR_QUEUE_MAX_RETRY_READY = 15;
    const int WAIT_FOR_QUEUE_MAX_RETRY_GAMEOVER = 15;

    /// <summary>None while no reply is awaited.</summary>
    WaitForQueueData? _waitForQueueData;

    public bool IsReceivedStart { get; private set; }
    public bool IsReceivedEnd { get; private set; }

    /// <summary>The player's own play is over, and the rival has been told.</summary>
    public bool IsGameOver { get; private set; }
    public bool IsReceivedGameOver { get; private set; }

    /// <summary>Adds to what the player has sent, and tells the rival; only between the start and the game over.</summary>
    public void SendGameData(int attackPoint, int jammerPoint, float gameTime)
    {
        if (!IsReceivedStart || IsGameOver)
            return;
        GameData.TotalSendAttackPoint += attackPoint;
        GameData.TotalSendJammerPoint += jammerPoint;
        Send(CreateQueue(SYNC, GameData.Describe(gameTime == ClockTime ? Play.GameTime.Value : gameTime)));
    }

    public void SendGameOver()
    {
        (IsGameOver, _isAutoSync, GameData.Mine.IsUpdate) = (true, false, false);
        var frame = CreateQueue(GAMEOVER, GameData.Describe(Play.GameTime.Value));
        SendWithWaitForCommand(frame, END, WAIT_FOR_QUEUE_MAX_RETRY_GAMEOVER);
    }

    void Handle(SocketQueue frame)
    {
        switch (frame)
        {
            case { Cmd: INITED }:
                SendWithWaitForCommand(CreateQueue(QueueServerCommand.READY), READIED, WAIT_FOR_QUEUE_MAX_RETRY_READY);
                break;
            // Only one reply is awaited at a time. This one has taken the place of the end, which is asked for again.
            case { Cmd: READIED or PINGED } when IsGameOver && !IsReceivedEnd:
                SendGameOver();
                break;
            case { Cmd: START }:
                IsReceivedStart = true;
                Log.Info("battle start");
                Send(CreateQueue(QueueServerCommand.STARTED));
                break;
            case { Cmd: SYNC, Data: { } state } when !IsGameOver:
                TakeOpponent(state);
                break;
            case { Cmd: GAMEOVER } when IsGameOver:
                GameData.Receive(frame.Data ?? new());
                IsReceivedGameOver = true;
                Send(CreateQueue(END));
                break;
            case { Cmd: END }:
                IsReceivedEnd = true;
                Log.Info("battle end");
                break;
            case { Cmd: ERROR }:
                Log.Warning($"the server has broken the battle off: {frame.Msg}");
                AbortAsError();
                break;
            case { Cmd: SKIP }:
                Log.Info($"the server asks for a ping: {frame.Msg}");
                SendWithWaitForCommand(CreateQueue(PING), PINGED, WAIT_FOR_QUEUE_MAX_RETRY);
                break;
            case { Cmd: PING }:
                Send(CreateQueue(PINGED));
                break;
        }
    }

    void SendWithWaitForCommand(SocketQueue frame, string waitCommand, int sends)
    {
        Send(frame);
        _waitForQueueData = new(frame, waitCommand, sends);
    }

    void RunReplyTimer()
    {
        if (_waitForQueueData is not { } wait || (wait.TimeLeft -= Time.RealDelta) >= 0)
            return;
        wait.TimeLeft = WAIT_FOR_QUEUE_TIMEOUT;
        if (_isConnected && ++wait.Retry < wait.MaxRetry)
            Send(wait.RetryQueue);
        else
            AbortAsError();
    }

    /// <summary>A frame that is sent again until its reply comes.</summary>
    sealed record WaitForQueueData(SocketQueue RetryQueue, string WaitCommand, int MaxRetry)
    {
        public float TimeLeft { get; set; } = WAIT_FOR_QUEUE_TIMEOUT;
        public int Retry { get; set; }
    }
}
