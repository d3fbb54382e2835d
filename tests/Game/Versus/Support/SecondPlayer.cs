using Server.Features;
using Server.Tests;

namespace Game.Tests;

/// <summary>Another player of the test's world, who does what the test says. In a battle it keeps telling its state.</summary>
sealed class SecondPlayer : IDisposable
{
    public const string Mid = "second";
    public const string Name = "むにょらマスター";

    const int FramesBetweenSyncs = 6;

    readonly TestGame _game;
    readonly GameClient _client;
    GameReply _check = null!;

    /// <summary>Has to come before the game signs in, which is when that learns of its friends.</summary>
    public SecondPlayer(TestGame game)
    {
        _game = game;
        Task.Run(() => game.Server!.PreparePlayer("veteran", Mid)).Wait();
        _client = new GameClient(game.World, Mid, static () => Time.Date);
        Task.Run(_client.Enter).Wait();
        FrameEnded += Sync;
    }

    public DirectLine? Line { get; private set; }

    /// <summary>What it tells; none while it is silent.</summary>
    public BoardState? State { get; set; } = BoardState.None;

    /// <summary>The last that it has heard of the game's side.</summary>
    public BoardState Heard { get; private set; } = BoardState.None;

    public GameReply Do(Func<GameClient, Task<GameReply>> command) => Task.Run(() => command(_client)).Result;

    public void Challenge() => Do(static client => client.Nominate("setFriendNominee", to: KnownWorld.Guest));

    public void Accept()
    {
        while (
            !Do(static client => client.Nominate("setFriendNominator", KnownWorld.Guest))
                .Find("NOMINEE_RESULT")
                .GetBoolean()
        )
            TestGame.Pass(1);
    }

    /// <summary>Goes into the lobby, and stays until it is matched.</summary>
    public void Meet(EntryType type)
    {
        var friend = type == EntryType.Random ? 0 : Common.Inst.Data.User.UserID;
        Do(client => client.EnterLobby(type, friend));
        while ((_check = Do(Battles.Check)).Int("LOBBY.PROGRESS") == (int)Progress.Searching)
            TestGame.Pass(1);
    }

    /// <summary>Connects to the battle, and says that its board is ready.</summary>
    public void Join()
    {
        Do(static client => client.Send("MultiPlay/prepare"));
        Line = new DirectLine(_game.Server!.Relay, _check.Text("LOBBY.SERVER_URL"));
        Say("init");
        Say("ready");
    }

    public void Say(string command) => Line!.Send(_check.Frame(Mid, command, State).Write());

    public void Dispose()
    {
        FrameEnded -= Sync;
        _client.Dispose();
    }

    void Sync()
    {
        if (Line is null || State is null || Time.FrameCount % FramesBetweenSyncs != 0)
            return;
        Say("sync");
        while (Line.TryTake(out var happening))
        {
            if (BattleFrame.Read(happening.Frame) is { Cmd: "sync", Data: { } state })
                Heard = state;
        }
    }
}
