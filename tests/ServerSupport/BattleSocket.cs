using System.Net.WebSockets;
using Server.Features;

namespace Server.Tests;

/// <summary>A player at a battle's real web socket. It never waits for time to pass, only for the next frame.</summary>
public sealed class BattleSocket(GameClient player, GameReply check) : IDisposable
{
    readonly byte[] _buffer = new byte[BattleFrame.MaxBytes];
    readonly CancellationTokenSource _hang = new(TimeSpan.FromMinutes(5));

    public ClientWebSocket Socket { get; } = new() { Options = { Proxy = null } };

    public GameReply Check => check;

    /// <summary>Lets two players find each other, and brings their battle to its start.</summary>
    public static async Task<(BattleSocket, BattleSocket)> Start(GameClient first, GameClient second)
    {
        await first.EnterLobby();
        await second.EnterLobby();
        var (one, other) = (await Join(first), await Join(second));
        await one.Expect("start");
        await other.Expect("start");
        return (one, other);
    }

    /// <summary>Connects a player who has been matched, and says that the board is ready.</summary>
    public static async Task<BattleSocket> Join(GameClient player)
    {
        var socket = new BattleSocket(player, await player.Check());
        await player.Send("MultiPlay/prepare");
        await socket.Connect();
        await socket.Send("init");
        await socket.Expect("inited");
        await socket.Send("ready");
        await socket.Expect("readied");
        return socket;
    }

    public Task Connect(string? address = null) =>
        Socket.ConnectAsync(new Uri(address ?? check.Text("LOBBY.SERVER_URL")), _hang.Token);

    public Task Send(string command, BoardState? state = null) => Send(check.Frame(player.Mid, command, state).Write());

    public Task Send(byte[] frame) =>
        Socket.SendAsync(frame, WebSocketMessageType.Text, endOfMessage: true, _hang.Token);

    /// <summary>The next frame; none if the server has closed the socket.</summary>
    public async Task<BattleFrame?> Receive()
    {
        for (var length = 0; ; )
        {
            var part = await Socket.ReceiveAsync(_buffer.AsMemory(length), _hang.Token);
            length += part.Count;
            if (part.EndOfMessage)
                return BattleFrame.Read(_buffer.AsSpan(0, length));
        }
    }

    /// <summary>The state in the next frame, which has to be this command.</summary>
    public async Task<BoardState> Expect(string command) =>
        await Receive() is var frame && frame?.Cmd == command
            ? frame.Data!
            : throw new InvalidOperationException($"{frame?.Cmd ?? "The close"} came instead of {command}.");

    /// <summary>Returns when the server has handled all that was sent before, and fails if it has said anything since.</summary>
    public async Task ExpectNothing()
    {
        await Send("ping");
        await Expect("pinged");
    }

    public void Dispose()
    {
        Socket.Dispose();
        _hang.Dispose();
    }
}
