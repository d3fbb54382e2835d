using System.Numerics;
using Xunit;
using static Game.Tests.TestPlay;
using static Lumo.PuzzleSetupInfo;

namespace Game.Tests;

/// <summary>What the board itself does differently in other modes than the normal one.</summary>
public sealed class PlayModeTests
{
    [Theory]
    [InlineData(PuzzlePlayMode.BOSS, true, 7)]
    [InlineData(PuzzlePlayMode.MULTI, false, 0)]
    public void A_fight_has_four_kinds_and_neither_coins_nor_a_last_bonus(
        PuzzlePlayMode mode,
        bool endsByTime,
        float feverSeconds
    )
    {
        using var play = StartAs(mode);
        Assert.Equal(4, Board.DataAdapter.Piece.LotsList.Count);
        Assert.Equal((endsByTime, feverSeconds), (Board.Settings.IsGameOverByTimeUp, Board.Settings.FeverGameTimeAdd));
        Board.Coin.Spark(Vector3.Zero, count: 10);
        Lay("F");
        Board.Abort();
        FramesUntil(() => Board.ActiveSkill.Character.LastMotion == "end");
        Assert.Equal((0, 0L), (Board.Status.BombExplodeCount, Board.Coin.Value));
    }

    [Theory]
    [InlineData(PuzzlePlayMode.BOSS, "+7sec")]
    [InlineData(PuzzlePlayMode.MULTI, "+0sec")]
    public void A_fever_announces_its_seconds(PuzzlePlayMode mode, string seconds)
    {
        using var play = StartAs(mode);
        Board.Fever.TryOpenFever(100);
        var shown = PuzzleEffectManager.Inst!.PoolDict["TimeAdd"].Objects.Single(static text => text.Active);
        Assert.Equal(seconds, shown.Need<PuzzleEffectController>().Text);
    }

    [Fact]
    public void A_lesson_lays_out_its_own_board_and_may_pause_it_for_as_long_as_it_likes()
    {
        using var play = StartAs(PuzzlePlayMode.TUTORIAL);
        Assert.Empty(Picture());
        Scripting.Teach("---TUTORIAL|CHARGE_START 1 1|CHARGE_START 3 2");
        Board.ActiveSkill.Script.SetEvent(PieceScript.Event.TUTORIAL, null);
        Settle();
        Assert.Equal(["13"], Picture());

        Board.IsSkillPause = true;
        Frames(50, seconds: 0.3f);
        Assert.Equal((true, true), (Board.IsOpened, Board.IsSkillPause));
    }
}
