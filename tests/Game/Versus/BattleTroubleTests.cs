using Server;
using Server.Commands;
using Server.Features;
using Server.Tests;
using Xunit;
using static Game.Tests.TestBattle;

namespace Game.Tests;

/// <summary>Whatever goes wrong ends in a result or a message, in time, and the next battle works.</summary>
public sealed class BattleTroubleTests : IDisposable
{
    const string CalledOff = "対戦がキャンセルされました";
    const string NobodyFound = "対戦者が見つかりませんでした";
    const string ConnectionFailed = "接続に失敗しました";
    const string Disconnected = "通信が切断されました。";

    static readonly Dictionary<string, (Action<TestBattle> Happen, string Message, int Seconds)> Troubles = new()
    {
        ["the challenger withdraws"] = (b => AcceptAnd(b, "cancelFriendNominee"), CalledOff, 3),
        ["the challenger withdraws and asks anew"] = (AcceptAndBeAskedAnew, CalledOff, 3),
        ["the challenger is killed"] = (b => AcceptAnd(b, command: null), CalledOff, 17),
        ["the challenger starts and is killed"] = (b => AcceptAnd(b, "startFriendNomineeMatching"), NobodyFound, 20),
        ["the friend accepts and is killed"] = (ChallengeAndBeAccepted, NobodyFound, 20),
        ["the server restarts in the search"] = (b => SearchAnd(b, () => Restart(b)), ConnectionFailed, 3),
        ["the rival cancels once matched"] = (b => MeetAnd(b, () => Cancel(b)), ConnectionFailed, 4),
        ["the rival is killed once matched"] = (b => MeetAnd(b, static () => { }), Disconnected, 16),
        ["the server restarts before the play"] = (RestartBeforeThePlay, "バトルの記録が見つかりません", 15),
        ["the socket can't be opened"] = (b => MeetAnd(b, CutAllLines), Disconnected, 75),
        ["the rival is killed"] = (b => PlayAnd(b, () => b.Second.Line!.Close()), Disconnected, 16),
        ["the rival is silent"] = (b => PlayAnd(b, () => b.Second.State = null), Disconnected, 16),
        ["the window is minimised"] = (b => PlayAnd(b, Minimise), Disconnected, 1),
        ["the socket drops for good"] = (b => PlayAnd(b, () => DropForGood(b)), Disconnected, 3),
        ["the server is killed"] = (b => PlayAnd(b, b.Game.StopServer), Disconnected, 3),
        ["the server restarts"] = (b => PlayAnd(b, () => Restart(b)), Disconnected, 2),
    };

    readonly TestBattle _battle = new();

    public static TheoryData<string> Names => [.. Troubles.Keys];

    TestGame Game => _battle.Game;

    public void Dispose() => _battle.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void A_trouble_is_told(string name)
    {
        var (happen, message, seconds) = Troubles[name];
        var openLine = BattleLine.Open;
        _battle.Second.Challenge();
        _battle.OpenSetup();
        happen(_battle);
        var start = Time.RealNow;
        Game.WaitForText(message);
        Assert.InRange(Time.RealNow - start, 0, seconds);

        BattleLine.Open = openLine;
        if (Game.Server is null)
            Game.StartServer();
        Game.TapUntil(["ButtonOk", "PanelDialog/ButtonClose"], () => !ShownTexts.Any(text => text.Contains(message)));
        // A play that the server refuses to start leads to the title.
        if (happen == RestartBeforeThePlay)
        {
            Game.WaitForScene(AppDefine.SceneName.Title);
            Game.GoHome();
            _battle.OpenSetup();
        }
        WinNextBattle();
    }

    [Theory]
    [InlineData("TabGlobal")]
    [InlineData("TabFriend")]
    [InlineData("TabRequest")]
    public void The_player_can_cancel_at_any_step(string tab)
    {
        var tables = TestGame.Tables.Versus;
        var lastSecond =
            tab == "TabGlobal" ? tables.SecondsUntilStranger - 1
            : tab == "TabFriend" ? tables.SecondsUntilFriend
            : 0;
        _battle.OpenSetup();
        var friend = Game.Find<BattleUserInfo>("BattleUserInfo(Clone)").FriendData!.MID;
        for (var second = 0; second <= lastSecond; second++)
        {
            if (tab == "TabGlobal")
                _battle.SearchAnybody();
            else
                _battle.Choose(tab, friend);
            TestGame.Pass(second);
            using (new HeldReplies())
                Game.WaitFor("ButtonCenter").Tap();
            _battle.WaitForSetup();
        }
        TestGame.Pass(20);
        Assert.Equal(2, DialogManager.Inst.CurrentDialogNum);
        WinNextBattle();
    }

    [Fact]
    public void A_socket_that_comes_back_loses_no_attack_however_often_it_drops()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        for (var drop = 1; drop <= 4; drop++)
        {
            Game.Line!.Close();
            Link.SendGameData(attackPoint: 1, jammerPoint: 0, gameTime: 50);
            _battle.Second.State = new(TotalSendAttackPoint: 2 * drop);
            TestGame.Pass(1.5f);
        }
        Assert.Equal((4, 8), (_battle.Second.Heard.TotalSendAttackPoint, Link.GameData.TotalReceiveAttackPoint));
        Game.Line!.Close();
        GiveUp(_battle);
        Assert.Equal("Win", _battle.WaitForVerdict());
    }

    [Fact]
    public void A_rival_who_gives_up_and_is_killed_has_lost()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        _battle.Second.State = new(IsGiveUp: true);
        _battle.Second.Say("sync");
        _battle.Second.Line!.Close();
        Assert.Equal(("Win", 1), (_battle.WaitForVerdict(), Game.Stored.Battles.Wins));
    }

    [Fact]
    public void A_refused_report_and_a_minimised_window_leave_the_verdict_as_it_is()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        Game.Server!.Trouble = new Trouble
        {
            Command = "Puzzle/endBattle",
            Refusal = new CommandFailure(new(803), "ことわる"),
        };
        Board.Shield!.CreateShieldByDirect(49);
        FramesUntil(static () => Link.IsGameOver);
        _battle.Second.Say("gameover");
        TestGame.Pass(1);
        Minimise();
        Game.WaitForText("ことわる");
        Game.WaitFor("PanelDialog/ButtonClose").Tap();
        Assert.Equal("Lose", _battle.WaitForVerdict());
    }

    [Fact]
    public void A_report_that_finds_the_game_out_of_date_leads_to_the_title_past_the_result()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        Game.RefuseOnce("Puzzle/endBattle", Server.Commands.ResultCode.MasterDataVersionUp.Number);
        GiveUp(_battle);
        Game.WaitFor("PanelDialog/ButtonClose").Tap();
        TestGame.Pass(0.2f);
        Assert.Null(Scenes.Get<BattleResultDialog>());
        Game.WaitForScene(AppDefine.SceneName.Title);
    }

    static void AcceptAnd(TestBattle battle, string? command)
    {
        battle.Choose("TabRequest", SecondPlayer.Mid);
        TestGame.Pass(1);
        if (command is not null)
            battle.Second.Do(client => client.Nominate(command, to: KnownWorld.Guest));
    }

    static void AcceptAndBeAskedAnew(TestBattle battle)
    {
        AcceptAnd(battle, "cancelFriendNominee");
        battle.Second.Challenge();
    }

    static void ChallengeAndBeAccepted(TestBattle battle)
    {
        Cancel(battle);
        battle.Choose("TabFriend", SecondPlayer.Mid);
        battle.Second.Accept();
    }

    static void SearchAnd(TestBattle battle, Action happen)
    {
        battle.SearchAnybody();
        TestGame.Pass(1);
        FramesUntil(static () => !NetManager.Inst.IsLoading);
        happen();
    }

    static void MeetAnd(TestBattle battle, Action happen)
    {
        SearchAnd(battle, () => battle.Second.Meet(EntryType.Random));
        battle.Game.WaitForText("対戦者が見つかりました");
        happen();
    }

    static void PlayAnd(TestBattle battle, Action happen)
    {
        battle.StartAgainstSecond();
        TestGame.Pass(2);
        happen();
    }

    static void RestartBeforeThePlay(TestBattle battle) => MeetAnd(battle, () =>
        {
            var lobby = Common.Inst.MultiPlayManager.LobbyData;
            FramesUntil(() => lobby.Progress == MultiPlayLobbyData.MultiPlayProgress.Prepare);
            Restart(battle);
        });

    static void Cancel(TestBattle battle) => battle.Second.Do(static client => client.Send("MultiPlay/cancel"));

    static void Restart(TestBattle battle)
    {
        battle.Game.StopServer();
        battle.Game.StartServer();
    }

    static void CutAllLines() => BattleLine.Open = static address => new DirectLine(relay: null, address);

    static void DropForGood(TestBattle battle)
    {
        CutAllLines();
        battle.Game.Line!.Close();
    }

    static void Minimise()
    {
        Runtime.Pause();
        Runtime.Pause(paused: false);
    }

    static void GiveUp(TestBattle battle)
    {
        battle.Second.State = new(IsGiveUp: true);
        battle.Second.Say("gameover");
    }

    void WinNextBattle()
    {
        _battle.WaitForSetup();
        _battle.Second.State = BoardState.None;
        _battle.StartAgainstSecond();
        GiveUp(_battle);
        Assert.Equal(("Win", 1), (_battle.WaitForVerdict(), Game.Stored.Battles.Wins));
    }
}
