using System.Text;
using Server.Features;
using Xunit;
using static Game.Tests.TestBattle;

namespace Game.Tests;

/// <summary>The game's side of a battle's socket, against a server that the test plays.</summary>
public sealed class BattleProtocolTests : IDisposable
{
    readonly TestBattle _battle = new();
    readonly ScriptedLine _line = new();

    public void Dispose() => _battle.Dispose();

    [Theory]
    [InlineData("", "init", 3)]
    [InlineData("inited start", "ready", 15)]
    [InlineData("inited readied start skip", "ping", 3)]
    public void A_frame_without_its_answer_is_sent_every_two_seconds_until_the_battle_is_given_up(
        string said,
        string unanswered,
        int sends
    )
    {
        Connect(said);
        var start = Time.RealNow;
        FramesUntil(static () => Link.IsError);
        Assert.Equal(sends, _line.Count(unanswered));
        Assert.Equal(2.0 * sends, Time.RealNow - start, tolerance: 0.5);
        Assert.Equal(said.Contains("readied"), Link.IsReceivedStart);
    }

    [Fact]
    public void Syncs_are_merged_and_each_frame_counts_only_in_its_time()
    {
        Connect("inited readied start");
        _battle.WaitForGo();
        _line.Sent.Clear();
        for (var frame = 0; frame < 60; frame++, Frame())
            Link.SendGameData(attackPoint: 1, jammerPoint: 0, PuzzleMultiPlayController.ClockTime);
        Assert.InRange(_line.Count("sync"), 8, 10);

        _line.Say("{ broken"u8.ToArray());
        _line.Say("gameover", new() { IsGiveUp = true });
        _line.Say("sync", new() { TotalSendAttackPoint = 3, MineMiniMap = [14] });
        _line.Say("sync", new() { TotalSendAttackPoint = 2 });
        _line.Say("ping");
        TestGame.Pass(0.3f);
        Assert.Equal((60, 1), (_line.Sent[^1].Data!.TotalSendAttackPoint, _line.Count("pinged")));
        Assert.Equal((false, 49), (Board.IsAbort, Link.GameData.Opponent.MiniMap.Length));
        Assert.Equal(3, Assert.Single(Link.GameData.ReceivedAttackPointBallList).Point);

        _line.Say("sync", new() { IsGiveUp = true });
        FramesUntil(static () => Link.IsError);
        Assert.Equal((15, 0), (_line.Count("gameover"), _line.Count("end")));
    }

    [Fact]
    public void A_loop_back_battle_needs_no_socket()
    {
        Search();
        FramesUntil(static () => Board.Exists());
        Link.IsLoopBack = true;
        _battle.WaitForGo();
        Board.Shield!.CreateShieldByDirect(49);
        Assert.Equal(("Draw", null), (_battle.WaitForVerdict(), _battle.Game.Line));
    }

    /// <summary>No frames run meanwhile, so the relay's time stands still however long the socket takes.</summary>
    [Fact]
    public void The_real_socket_carries_frames_in_the_servers_form_and_tells_of_its_close()
    {
        _battle.OpenSetup();
        _battle.SearchAnybody();
        _battle.Second.Meet(EntryType.Random);
        _battle.Game.WaitForText("対戦者が見つかりました");
        var lobby = Common.Inst.MultiPlayManager.LobbyData;
        (var lockStep, Background.LockStep) = (Background.LockStep, null);
        var line = new WebSocketLine(lobby.ServerURL!);
        Assert.Equal(BattleLine.Happening.Opened, Next().What);
        line.Send(
            new SocketQueue
            {
                PoolID = lobby.PoolID,
                GameID = lobby.GameID,
                Mid = KnownWorld.Guest,
                Cmd = "init",
            }.Write()
        );
        var answer = Next().Frame;
        Assert.Equal(
            """{"poolID":1,"gameID":1,"mid":"","cmd":"inited","msg":"","data":{"gameTime":0,"totalSendAttackPoint":0,"""
                + "\"totalSendJammerPoint\":0,\"mineShieldCount\":0,\"mineActionCount\":0,\"mineMiniMap\":[],\"isGiveUp\":false}}",
            Encoding.UTF8.GetString(answer)
        );
        Assert.Equal(answer, SocketQueue.Read(answer)!.Write());
        _battle.Second.Do(static client => client.Send("MultiPlay/cancel"));
        Assert.Equal("err", SocketQueue.Read(Next().Frame)!.Cmd);
        Assert.Equal(BattleLine.Happening.Closed, Next().What);
        Background.LockStep = lockStep;

        (BattleLine.Happening What, byte[] Frame) Next()
        {
            (BattleLine.Happening, byte[]) happening = default;
            Assert.True(SpinWait.SpinUntil(() => line.TryTake(out happening), RealTime.HangTimeout));
            return happening;
        }
    }

    void Search()
    {
        _battle.OpenSetup();
        _battle.SearchAnybody();
    }

    void Connect(string said)
    {
        BattleLine.Open = _ => _line;
        Search();
        FramesUntil(() => _line.Sent.Count > 0);
        foreach (var command in said.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            _line.Say(command);
    }
}
