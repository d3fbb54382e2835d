using System.Net.WebSockets;
using System.Threading.Channels;

namespace Lumo;

/// <summary>A battle's connection over a web socket, which is read and written beside the game.</summary>
sealed class WebSocketLine : BattleLine
{
    /// <summary>A frame that is longer ends the connection.</summary>
    const int MaxBytes = 16 << 10;

    /// <summary>How long opening and closing may take.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource _giveUp = new(Patience, Time.Provider);

    public WebSocketLine(string address) => Background.Run(() => Background.Idle(Run(address)));

    public override void Send(byte[] frame) => _outgoing.Writer.TryWrite(frame);

    public override void Close()
    {
        if (_outgoing.Writer.TryComplete())
            _giveUp.CancelAfter(Patience);
    }

    /// <summary>The address holds the player's token, so it leaves this machine only enciphered.</summary>
    static Uri? Check(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && uri is { Scheme: "wss" } or { Scheme: "ws", IsLoopback: true }
            ? uri
            : null;

    async Task Run(string address)
    {
        using var socket = new ClientWebSocket { Options = { Proxy = null } };
        try
        {
            await socket.ConnectAsync(
                Check(address) ?? throw new WebSocketException("The address is unfit."),
                _giveUp.Token
            );
            _giveUp.CancelAfter(Timeout.InfiniteTimeSpan);
            Tell(Happening.Opened);
            await Task.WhenAll(Read(socket), Write(socket));
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
        {
            Log.Info($"the battle's socket has broken: {error.Message}");
        }
        finally
        {
            Tell(Happening.Closed);
        }
    }

    async Task Read(WebSocket socket)
    {
        try
        {
            var buffer = new byte[MaxBytes];
            for (var length = 0; length < buffer.Length && socket.CloseStatus is null; )
            {
                var part = await socket.ReceiveAsync(buffer.AsMemory(length), _giveUp.Token);
                length += part.Count;
                if (part is { EndOfMessage: true, MessageType: WebSocketMessageType.Text })
                    Tell(Happening.Received, buffer[..length]);
                length = part.EndOfMessage ? 0 : length;
            }
        }
        finally
        {
            Close();
        }
    }

    async Task Write(WebSocket socket)
    {
        await foreach (var frame in _outgoing.Reader.ReadAllAsync())
            await socket.SendAsync(frame, WebSocketMessageType.Text, endOfMessage: true, _giveUp.Token);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, statusDescription: null, _giveUp.Token);
    }
}
