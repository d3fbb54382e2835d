using System.Net.WebSockets;
using System.Text;
using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>Two players in a battle that has just started, at real sockets.</summary>
public sealed class RelayTests : IAsyncLifetime
{
    TestWorld _world = null!;
    GameClient _annClient = null!;
    GameClient _benClient = null!;
    BattleSocket _ann = null!;
    BattleSocket _ben = null!;

    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        (_annClient, _benClient) = (await _world.Enter("ann"), await _world.Enter("ben"));
        (_ann, _ben) = await BattleSocket.Start(_annClient, _benClient);
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var thing in (IDisposable[])[_ann, _ben, _annClient, _benClient])
            thing.Dispose();
        await _world.DisposeAsync();
    }

    [Theory]
    [InlineData("not json")]
    [InlineData("null")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ann","cmd":null}""")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ann","cmd":"sync"}""")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ann","cmd":"err","data":{}}""")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ben","cmd":"sync","data":{}}""")]
    [InlineData("""{"poolID":1,"gameID":2,"mid":"ann","cmd":"sync","data":{}}""")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ann","cmd":"sync","data":{"gameTime":1e99}}""")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ann","cmd":"sync","data":{"totalSendAttackPoint":2000000000}}""")]
    [InlineData("""{"poolID":1,"gameID":1,"mid":"ann","cmd":"sync","data":{"mineMiniMap":[1,2]}}""")]
    public async Task Nonsense_is_dropped_and_the_battle_goes_on(string text)
    {
        await _ann.Send(Encoding.UTF8.GetBytes(text));
        await _ann.Send(
            """{"poolID":1,"gameID":1,"mid":"ann","cmd":"sync","data":{"totalSendJammerPoint":3}}"""u8.ToArray()
        );
        Assert.Equal(3, (await _ben.Expect("sync")).TotalSendJammerPoint);
    }

    [Fact]
    public async Task Nobody_hears_or_speaks_in_another_battle()
    {
        using var cat = await _world.Enter("cat");
        using var dan = await _world.Enter("dan");
        var (third, fourth) = await BattleSocket.Start(cat, dan);
        await third.Send(_ann.Check.Frame("ann", "sync").Write());
        await third.ExpectNothing();
        await _ann.Send("sync", new(TotalSendAttackPoint: 2));
        Assert.Equal(2, (await _ben.Expect("sync")).TotalSendAttackPoint);
        await fourth.ExpectNothing();
        third.Dispose();
        fourth.Dispose();
    }

    [Fact]
    public async Task A_wrong_token_and_a_page_in_a_browser_get_no_seat()
    {
        using var guesser = new BattleSocket(_annClient, _ann.Check);
        await guesser.Connect(_ann.Check.Text("LOBBY.SERVER_URL") + "0");
        await guesser.Expect("err");
        Assert.Null(await guesser.Receive());

        using var page = new BattleSocket(_annClient, _ann.Check);
        page.Socket.Options.SetRequestHeader("Origin", "https://elsewhere.example");
        await Assert.ThrowsAsync<WebSocketException>(() => page.Connect());
        await _ann.ExpectNothing();
    }

    [Fact]
    public async Task A_flood_is_cut_and_a_huge_frame_ends_only_its_own_socket()
    {
        for (var points = 1; points <= 200; points++)
            await _ann.Send("sync", new(TotalSendAttackPoint: points));
        await _ann.Send(new byte[BattleFrame.MaxBytes + 1]);
        Assert.Null(await _ann.Receive());

        await _ben.Send("ping");
        var relayed = 0;
        while (await _ben.Receive() is { Cmd: "sync" })
            relayed++;
        Assert.InRange(relayed, 30, 60);
    }

    [Fact]
    public async Task A_player_who_comes_back_takes_the_seat_over_and_learns_of_the_end()
    {
        await _ben.Send("gameover", new(IsGiveUp: true));
        await _ann.Expect("sync");
        using var again = await BattleSocket.Join(_annClient);
        Assert.Null(await _ann.Receive());
        await again.Expect("start");
        Assert.True((await again.Expect("sync")).IsGiveUp);
    }

    [Fact]
    public async Task Fifteen_seconds_of_silence_end_the_battle_for_both()
    {
        _world.Pass(TimeSpan.FromSeconds(14));
        await _ann.ExpectNothing();
        _world.Pass(TimeSpan.FromSeconds(1));
        await _ann.Expect("err");
        await _ben.Expect("err");
        Assert.Null(await _ann.Receive());
    }

    [Theory]
    [InlineData(false, true, 1, 0)]
    [InlineData(true, false, 0, 1)]
    [InlineData(true, true, 0, 0)]
    [InlineData(false, false, 0, 0)]
    public async Task Of_two_who_claim_the_win_only_one_whose_rival_gave_up_gets_it_and_once(
        bool annGivesUp,
        bool benGivesUp,
        int annWins,
        int benWins
    )
    {
        await _annClient.StartPlay("PLAY_MODE=3");
        await _benClient.StartPlay("PLAY_MODE=3");
        await _ann.Send("gameover", new(IsGiveUp: annGivesUp));
        await _ben.Expect("sync");
        await _ben.Send("gameover", new(IsGiveUp: benGivesUp));
        Assert.Equal(benGivesUp, (await _ann.Expect("gameover")).IsGiveUp);
        await _ann.Expect("end");

        Assert.Equal("ben", (await _annClient.EndBattle(isWin: true)).Text("OPPONENT.MID"));
        await _benClient.EndBattle(isWin: true);
        Assert.Equal(803, (await _annClient.StartPlay("PLAY_MODE=3")).Code);
        Assert.Equal(803, (await _annClient.EndBattle(isWin: true)).Code);
        Assert.Equal((annWins, benWins), (await WinsOf("ann"), await WinsOf("ben")));
    }

    [Fact]
    public async Task Neither_a_later_word_nor_leaving_takes_a_giving_up_back()
    {
        await _annClient.StartPlay("PLAY_MODE=3");
        await _ben.Send("sync", new(IsGiveUp: true));
        await _ben.Send("gameover", new(IsGiveUp: false));
        await _ben.ExpectNothing();
        await _benClient.Send("MultiPlay/cancel");
        await _ann.Send("gameover");
        foreach (var command in (string[])["sync", "sync", "gameover"])
            Assert.True((await _ann.Expect(command)).IsGiveUp);
        await _annClient.EndBattle(isWin: true);
        Assert.Equal(1, await WinsOf("ann"));
    }

    [Fact]
    public async Task Talking_on_keeps_no_decided_battle_open()
    {
        await _ben.Send("sync", new(IsGiveUp: true));
        await _ann.Expect("sync");
        await _ann.Send("gameover");
        await _ann.Expect("gameover");
        await _ann.Expect("end");
        for (var seconds = 0; seconds < 60; seconds += 10)
        {
            await _ann.ExpectNothing();
            await _ben.ExpectNothing();
            _world.Pass(TimeSpan.FromSeconds(10));
        }
        Assert.Null(await _ann.Receive());
    }

    [Fact]
    public async Task A_fault_in_the_servers_rival_ends_only_its_own_battle()
    {
        var player = Contestant.Of(await _world.Stored("ann"));
        var rival = new Rival(master: null!, pace: 3, new Random(1));
        rival.Hear(new(GameTime: 60));
        rival.Hear(new(GameTime: 59));
        var battle = _world.Server.Relay.Open(player, player, rival);
        battle.Seats[0].IsReady = true;
        _world.Pass(TimeSpan.FromSeconds(5));
        Assert.True(battle.IsClosed);
        await _ann.ExpectNothing();
    }

    async Task<int> WinsOf(string mid) => (await _world.Stored(mid)).Battles.Wins;
}
