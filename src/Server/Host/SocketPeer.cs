using System.Net.WebSockets;
using System.Threading.Channels;

namespace Server.Host;

/// <summary>A game at a web socket. What it is sent waits in a queue, so one that doesn't read holds nobody up.</summary>
sealed class SocketPeer(WebSocket socket, CancellationToken serverStopping) : IPeer, IDisposable
{
    const int MaxWaitingFrames = 256;

    /// <summary>How long a game gets to take its last frames and agree to the closing.</summary>
    static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(30);

    readonly CancellationTokenSource _end = CancellationTokenSource.CreateLinkedTokenSource(serverStopping);
    readonly Channel<byte[]> _outgoing = Channel.CreateBounded<byte[]>(
        new BoundedChannelOptions(MaxWaitingFrames) { FullMode = BoundedChannelFullMode.DropOldest }
    );

    public void Send(byte[] frame) => _outgoing.Writer.TryWrite(frame);

    public void Close()
    {
        if (_outgoing.Writer.TryComplete())
            _end.CancelAfter(ClosingTime);
    }

    /// <summary>Hands each text frame over until the connection ends, which a frame that is too large makes it do.</summary>
    public async Task Run(Action<ReadOnlyMemory<byte>> take)
    {
        var writing = UntilBroken(Write());
        await UntilBroken(Read(take));
        Close();
        await writing;
    }

    public void Dispose() => _end.Dispose();

    static async Task UntilBroken(Task transfer)
    {
        try
        {
            await transfer;
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
        {
            // A game may be killed at any moment. Its battle notices the silence.
        }
    }

    async Task Read(Action<ReadOnlyMemory<byte>> take)
    {
        var buffer = new byte[BattleFrame.MaxBytes];
        for (var length = 0; length < buffer.Length; )
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), _end.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            length += part.Count;
            if (!part.EndOfMessage)
                continue;
            if (part.MessageType == WebSocketMessageType.Text)
                take(buffer.AsMemory(0, length));
            length = 0;
        }
    }

    async Task Write()
    {
        await foreach (var frame in _outgoing.Reader.ReadAllAsync(_end.Token))
            await socket.SendAsync(frame, WebSocketMessageType.Text, endOfMessage: true, _end.Token);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, statusDescription: null, _end.Token);
    }
}
