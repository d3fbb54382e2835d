/*
 * Tests how players meet for a battle, by lobby entries or by challenges between friends, and what
 * a battle against a simulated friend changes. InitializeAsync opens a new world with three
 * clients for each test. Time stands still unless a test moves it: Pass also sets off the server's
 * timers, while setting the world's Now only changes the clock. Standing, Requests and Answer turn
 * replies into values to compare, and Beat plays a whole battle over the socket.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public sealed class LobbyTests : IAsyncLifetime
{
    // User ids, in the order of the accounts.
    const int Ann = 100001;
    /// <summary>
    /// Holds because InitializeAsync awaits the entries from left to right, Ann before Ben. Another
    /// order there would swap the ids.
    /// </summary>
    const int Ben = 100002;

    TestWorld _world = null!;
    GameClient _ann = null!;
    GameClient _ben = null!;
    GameClient _cat = null!;

    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        (_ann, _ben, _cat) = (await _world.Enter("ann"), await _world.Enter("ben"), await _world.Enter("cat"));
    }

    public async ValueTask DisposeAsync()
    {
        Array.ForEach([_ann, _ben, _cat], static player => player.Dispose());
        await _world.DisposeAsync();
    }

    [Fact]
    public async Task A_player_who_has_stopped_asking_is_passed_over_for_the_servers_rival()
    {
        await _ben.EnterLobby();
        // Ben does not check his standing in these 6 seconds, so he no longer counts as waiting
        // when Ann enters.
        Pass(6);
        await _ann.EnterLobby();
        // One second short of the limit, so that the next two checks pin down the exact second of
        // the match.
        Pass(TestMaster.Data.Versus.SecondsUntilStranger - 1);
        Assert.Equal((Progress.Searching, ""), await Standing(_ann));
        Pass(1);
        Assert.Equal((Progress.Matched, ""), await Standing(_ann));
    }

    [Fact]
    public async Task Friends_are_paired_only_when_they_name_each_other()
    {
        await _ann.EnterLobby(EntryType.Challenger, Ben);
        await _cat.EnterLobby(EntryType.Challenged, Ann);
        await _ben.EnterLobby();
        // Ben has entered without naming Ann, and Cat names her without being named, so neither
        // fits.
        Assert.Equal((Progress.Searching, ""), await Standing(_ann));
        await _ben.EnterLobby(EntryType.Challenged, Ann);
        Assert.Equal((Progress.Matched, "ben"), await Standing(_ann));

        // Ben's game has lost the reply, and sends its entry again.
        await _ben.EnterLobby(EntryType.Challenged, Ann);
        // The second entry has left the match as it was.
        Assert.Equal((Progress.Matched, "ann"), await Standing(_ben));
        Pass(15);
        // Ann is taken and never named Cat, so Cat's search runs out.
        Assert.Equal((Progress.TimedOut, ""), await Standing(_cat));
    }

    [Fact]
    public async Task A_challenge_is_seen_and_answered_by_its_two_friends_alone()
    {
        await _ann.Nominate("setFriendNominee", to: "ben");
        Assert.Contains("ann", await Requests(_ben));
        Assert.DoesNotContain("ann", await Requests(_cat));
        // Cat is no party to the challenge and may not accept, read or cancel it. Ann may not
        // start before Ben has answered, nor challenge herself.
        GameReply[] tries =
        [
            await _cat.Nominate("setFriendNominator", from: "ann"),
            await _cat.Nominate("getFriendNominators", from: "ann", to: "ben"),
            await _cat.Nominate("cancelFriendNominee", to: "ben"),
            await _ann.Nominate("startFriendNomineeMatching", to: "ben"),
            await _ann.Nominate("setFriendNominee", to: "ann"),
        ];
        Assert.All(tries, static reply => Assert.False(reply.Find("NOMINEE_RESULT").GetBoolean()));

        await _ben.Nominate("setFriendNominator", from: "ann");
        Assert.Equal(1, await Answer(_ann, "ben"));
        // Leaving takes back Ben's consent, so Ann's next look shows 0 again.
        await _ben.Send("MultiPlay/cancel");
        Assert.Equal(0, await Answer(_ann, "ben"));
    }

    [Fact]
    public async Task Two_who_challenge_each_other_have_both_agreed()
    {
        await _ann.Nominate("setFriendNominee", to: "ben");
        await _ben.Nominate("setFriendNominee", to: "ann");
        Assert.Equal(1, await Answer(_ann, "ben"));
        // Ann's start must not use up the consent that Ben still has to read.
        await _ann.Nominate("startFriendNomineeMatching", to: "ben");
        Assert.Equal(1, await Answer(_ben, "ann"));
    }

    [Fact]
    public async Task One_simulated_friend_challenges_a_day_and_each_win_hastens_the_servers_rival()
    {
        const int Days = 2;
        // The date moves on in the loop's own step, after the day's challenger is beaten, so each
        // round begins with a new challenge.
        for (var day = 1; day <= Days; day++, _world.Now = _world.Now.AddDays(1))
        {
            var challenger = Assert.Single(await Requests(_ann));
            // The request gives a mid, but the lobby wants the friend's id.
            await Beat(TestMaster.Data.FriendProfiles.Values.Single(friend => friend.Mid == challenger).Id);
            Assert.Empty(await Requests(_ann));
        }
        var tables = TestMaster.Data.Versus;
        // Two days with one win each, counted twice, make four steps: the first pace is multiplied
        // by AfterWin to the power of 4.
        var pace = (await _world.Stored("ann")).Battles.RivalPace(tables, best: 0);
        // Ann's board has no shields in the end, so each of her wins counts twice.
        Assert.Equal(tables.Pace.First[0] / 100.0 * Math.Pow(tables.Pace.AfterWin, 2 * Days), pace, tolerance: 0.01);
    }

    [Fact]
    public async Task A_battle_costs_nothing_has_its_own_items_and_is_no_play_for_points()
    {
        var before = await _ann.Balances();
        await _ann.EnterLobby(EntryType.Challenger, friend: 1);
        await _ann.Check();
        var start = await _ann.StartPlay("PLAY_MODE=3&BOOST1=1");
        Assert.Equal(TestMaster.Data.Versus.Point, start.Int("MAIN_CHARACTER.POINT"));
        Assert.All(start.List("EXTRA_ITEM_DROP"), static drop => Assert.InRange(drop.Int("CHARACTER_ID"), 9920, 9926));
        // The ordinary end of a play is refused for a battle. Beat ends its battle with EndBattle
        // instead.
        Assert.Equal(803, (await _ann.EndPlay(start, "PLAY_MODE=3")).Code);
        // Nothing was taken, though the start asked for BOOST1.
        Assert.Equal(before, await _ann.Balances());
    }

    static async Task<(Progress, string)> Standing(GameClient player)
    {
        var check = await player.Check();
        return ((Progress)check.Int("LOBBY.PROGRESS"), check.Text("LOBBY.OPPONENT_MID"));
    }

    static async Task<string[]> Requests(GameClient player) =>
        [.. (await player.Send("MultiPlay/getFriendInfo")).List("REQUEST_LIST").Select(static mid => mid.GetString()!)];

    static async Task<int> Answer(GameClient player, string friend) =>
        (await player.Nominate("getFriendNominators", player.Mid, friend)).Int($"NOMINEE_DATA.{player.Mid}.STATUS");

    void Pass(int seconds) => _world.Pass(TimeSpan.FromSeconds(seconds));

    /// <summary>Ann buries the rival under attacks as soon as the board is open.</summary>
    async Task Beat(int friend)
    {
        // The entry comes first, as the socket is for the battle that it leads to.
        await _ann.EnterLobby(EntryType.Challenged, friend);
        using var socket = await BattleSocket.Join(_ann);
        await _ann.StartPlay("PLAY_MODE=3");
        await socket.Expect("start");
        await socket.Send("sync", new(GameTime: 60));
        await socket.Send("sync", new(GameTime: 59, TotalSendAttackPoint: 300));
        await socket.ExpectNothing();
        // The total only grows, 301, 311, 321 and so on, one sync for each tick, until the rival
        // gives up.
        for (var attacks = 301; !await HasGivenUp(); attacks += 10)
            await socket.Send("sync", new(GameTime: 50, TotalSendAttackPoint: attacks));
        await socket.Send("gameover");
        await socket.Expect("gameover");
        await _ann.EndBattle(isWin: true);

        async Task<bool> HasGivenUp()
        {
            // Nothing may arrive before the clock moves, so the sync read below belongs to the one
            // tick that is let pass here.
            await socket.ExpectNothing();
            _world.Pass(TimeSpan.FromSeconds(1) / Battle.TicksPerSecond);
            return (await socket.Expect("sync")).IsGiveUp;
        }
    }
}
