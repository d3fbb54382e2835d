using Server.Features;
using Server.Tests;
using Xunit;
using static Game.Tests.TestBattle;

namespace Game.Tests;

/// <summary>Whole battles, from the room and back.</summary>
public sealed class BattleTests : IDisposable
{
    readonly TestBattle _battle = new();

    TestGame Game => _battle.Game;
    SecondPlayer Second => _battle.Second;

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Alone_the_player_meets_a_stranger_and_a_win_neither_costs_nor_pays()
    {
        var (hearts, coins) = (Common.Inst.Data.User.AP, Game.Find<Label>("Header/TextCoin").Text);
        var presents = Game.Stored.Presents.Waiting;
        _battle.OpenSetup();
        _battle.SearchAnybody();
        Game.WaitForText("対戦者が見つかりました");
        Game.WaitForText("？？？？");
        _battle.WaitForGo();
        Play(new ChainBuilder(Strength.Expert, seed: 1));
        Assert.Equal("Win", _battle.WaitForVerdict());
        Assert.Null(TestGame.Find("ButtonRematch"));
        Game.WaitFor("ButtonReturn").Tap();
        Game.WaitForRoom();
        Assert.Equal((hearts, coins), (Common.Inst.Data.User.AP, Game.Find<Label>("Header/TextCoin").Text));
        Assert.Equal(presents.Count, Game.Stored.Presents.Waiting.Count);
    }

    [Fact]
    public void The_days_challenge_waits_in_its_tab_and_an_idle_player_loses_it()
    {
        _battle.OpenSetup();
        Assert.Equal("1", Game.Find<Label>("ImageRequestNum/Text").Text);
        _battle.Choose("TabRequest", Game.Find<BattleUserInfo>("BattleUserInfo(Clone)").FriendData!.MID);
        _battle.WaitForGo();
        FramesUntil(static () => Link.IsPinch);
        Assert.Equal("Lose", _battle.WaitForVerdict());
        Game.WaitFor("ButtonReturn").Tap();
        Game.WaitForRoom();
        _battle.OpenSetup();
        Assert.Null(TestGame.Find("ImageRequestNum"));
        Game.WaitFor("TabRequest").Tap();
        Game.WaitFor("NoRequests");
    }

    [Fact]
    public void Who_has_challenged_a_friend_is_offered_a_rematch_with_that_friend()
    {
        _battle.OpenSetup();
        _battle.Choose("TabFriend", SecondPlayer.Mid);
        Second.Accept();
        Second.Meet(EntryType.Challenged);
        Second.Join();
        _battle.WaitForGo();
        Second.State = new(MineShieldCount: 49, IsGiveUp: true);
        Second.Say("gameover");
        Assert.Equal("Win", _battle.WaitForVerdict());
        Assert.Equal([SecondPlayer.Mid], SocialTest.Analytics("BATTLE_REQUEST", "L_FRN_MID"));
        Assert.Equal(["PLAYEND WIN"], SocialTest.Analytics("\"PVP\"", "L_TAG", "L_PWIN"));
        Game.WaitFor("ButtonRematch").Tap();
        Game.WaitForText($"{SecondPlayer.Name}さんに\nバトルを申し込みます");
        Game.WaitFor("ButtonCenter").Tap();
        Second.Accept();
        Second.State = BoardState.None;
        Second.Meet(EntryType.Challenged);
        Second.Join();
        _battle.WaitForGo();
    }

    [Fact]
    public void Two_who_give_up_together_draw()
    {
        Second.Challenge();
        _battle.OpenSetup();
        _battle.Choose("TabRequest", SecondPlayer.Mid);
        TestGame.Pass(1);
        Second.Do(static client => client.Nominate("startFriendNomineeMatching", to: KnownWorld.Guest));
        Second.Meet(EntryType.Challenger);
        Second.Join();
        _battle.WaitForGo();
        Board.Shield!.CreateShieldByDirect(49);
        FramesUntil(() => Second.Heard.IsGiveUp);
        Second.State = new(IsGiveUp: true);
        Second.Say("gameover");
        Assert.Equal("Draw", _battle.WaitForVerdict());
        Assert.Equal((0, null), (Game.Stored.Battles.Wins, TestGame.Find("ButtonRematch")));
    }

    [Fact]
    public void Once_all_else_lies_under_shields_a_frozen_bomb_burns_and_the_battle_ends()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        TestPlay.Lay("1313131", "1313131", "1313131", "131F131", "1313131", "131313F", "1313131");
        Board.IsAutoChargePiece = true;
        Board.Shield!.CreateShieldByDirect(47);
        TestGame.Pass(10);
        Assert.Equal(47, Board.CountShieldPiece());
        Board.GameTime.Decrease(60);
        TestGame.Pass(20);
        Assert.Equal((false, true), (Board.IsOpened, Second.Heard.IsGiveUp));
    }

    [Fact]
    public void Attacks_land_after_five_seconds_unless_they_are_cancelled_or_a_guard_holds_them()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        Second.State = new(TotalSendAttackPoint: 5, TotalSendJammerPoint: 2);
        TestGame.Pass(1);
        Assert.All(Second.Heard.MineMiniMap, static cell => Assert.Equal((int)MapCell.Jammed, cell));
        Board.Shield!.AddAttackGauge(200);
        TestGame.Pass(3.8f);
        Assert.Equal((0, 0f), (Board.CountShieldPiece(), Board.Jammer.TimeLeft));
        TestGame.Pass(3);
        Assert.Equal((3, 0), (Second.Heard.MineShieldCount, Second.Heard.TotalSendAttackPoint));
        Assert.Equal(3, Second.Heard.MineMiniMap[..7].Count(static cell => cell == (int)MapCell.Shield));

        Second.State = new(TotalSendAttackPoint: 7);
        Board.Shield.AddGuardTime(9);
        TestGame.Pass(8.5f);
        Assert.Equal(3, Board.CountShieldPiece());
        TestGame.Pass(3);
        Board.Shield.AddAttackGauge(400);
        TestGame.Pass(2);
        Assert.Equal((5, 4), (Second.Heard.MineShieldCount, Second.Heard.TotalSendAttackPoint));
    }

    [Fact]
    public void Each_item_does_what_its_picture_says()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        TestPlay.Lay();
        foreach (var item in Board.DataAdapter.Piece.ExtraItemList.AsEnumerable().Reverse())
        {
            Board.CreatePiece(TestPlay.At(column: 3, row: 0), item);
            TestPlay.Settle();
            TestPlay.Tap(TestPlay.At(column: 3, row: 0));
            TestGame.Pass(2);
        }
        Assert.Equal(1 + 2 + 3 + 4 + 5, Second.Heard.TotalSendAttackPoint);
        Assert.Equal((3, true), (Second.Heard.TotalSendJammerPoint, Board.Shield!.IsGuard));
    }

    [Fact]
    public void The_backdrop_tells_who_is_ahead()
    {
        _battle.OpenSetup();
        _battle.StartAgainstSecond();
        foreach (var (mine, theirs, state) in new[] { (20, 14, "Even"), (20, 13, "Behind"), (30, 40, "Alarm") })
        {
            Board.Shield!.CreateShieldByDirect(mine - Board.CountShieldPiece());
            Second.State = new(MineShieldCount: theirs);
            TestGame.Pass(2);
            Assert.Equal((Animator.HashOf(state), mine == 30), (Link.BackSheet.CurrentState().Hash, Link.IsPinch));
        }
    }
}
