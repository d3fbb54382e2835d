using System.Numerics;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class FeverTests : IDisposable
{
    readonly TestPlay _play = Start();

    static PuzzleFeverController Fever => Board.Fever;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Chains_open_a_fever_whose_score_is_poured_out_at_its_end()
    {
        var clock = Board.GameTime.Value;
        Fever.TryOpenFever(30);
        Fever.TryOpenFever(30);
        Assert.False(Fever.IsFever);
        Fever.TryOpenFever(10);
        Fever.TryOpenFever(70);
        Assert.Equal((true, 1, clock + 7), (Fever.IsFever, Fever.FeverCount, Board.GameTime.Value));

        Fever.Add(1_500);
        TestGame.Pass(seconds: 10.9f);
        Assert.Equal((true, 0, "1,500"), (Fever.IsFever, Board.Score.Value, Fever.Display));
        Assert.False(Board.Hierarchy.ImageBackFrame.Enabled);

        TestGame.Pass(seconds: 1);
        Assert.Equal((false, 1_500, 0, 0), (Fever.IsFever, Board.Score.Value, Fever.Value, Fever.GaugeFillAmount));
        Assert.Equal((false, true), (Fever.AnimatorFeverEffect.Object.Active, Board.Hierarchy.ImageBackFrame.Enabled));
    }

    [Fact]
    public void Held_time_holds_the_fever_and_the_next_one_may_follow_at_once()
    {
        Fever.OpenFever(isTimeAdd: false);
        Board.AddHoldTimeLeft(2);
        var start = Time.Now;
        FramesUntil(() => !Fever.IsFever);
        Assert.Equal(13, Time.Now - start, tolerance: 0.05);

        Fever.TryOpenFever(70);
        TestGame.Pass(seconds: 2);
        Assert.True(Fever.AnimatorFeverEffect.Object.Active);
        Assert.Equal(Vector3.One, Fever.AnimatorScore.Object.Need("Box").Place.LocalScale);
    }

    [Fact]
    public void The_end_of_a_play_goes_on_with_the_music_that_its_last_fever_interrupted()
    {
        var music = SoundManager.Inst.Get<SoundPlayer>()!;
        TestGame.Pass(seconds: 9);
        Fever.OpenFever(isTimeAdd: false);
        TestGame.Pass(seconds: 1);
        Assert.Equal(AppDefine.BGM.FEVER, music.Clip?.Name);
        Board.Abort();
        TestGame.Pass(seconds: 4);
        Assert.Equal(AppDefine.BGM.PUZZLE, music.Clip?.Name);
        Assert.InRange(music.Position, 9, 15);
    }

    [Fact]
    public void A_fever_has_its_sky_after_one_that_ended_with_a_skill()
    {
        Board.BgEffect.Open("BombLVUP2", Vector3.Zero, closeAnimationName: "", duration: 0.4f);
        Fever.OpenFever(isTimeAdd: false);
        TestGame.Pass(seconds: 2);
        Fever.CloseFever();
        TestGame.Pass(seconds: 0.1f);
        Board.BgEffect.Close();
        TestGame.Pass(seconds: 1);

        Fever.OpenFever(isTimeAdd: false);
        TestGame.Pass(seconds: 2);
        Assert.False(Board.Hierarchy.ImageBackFrame.Enabled);
    }

    [Fact]
    public void Coins_count_when_they_have_landed_and_a_fever_pays_for_smaller_unions()
    {
        var table = Board.DataAdapter.Puzzle.UnionSecondCoinDict;
        table.Clear();
        (table[5], table[49]) = (new(5, Coin: 3), new(49, Coin: 10));
        Board.Settings.SkillCoinUpRatio = 1.5f;

        Board.Coin.Union(Vector3.Zero, 2);
        Assert.False(Board.Coin.HasCoinBall);
        Fever.OpenFever(isTimeAdd: false);
        Board.Coin.Union(Vector3.Zero, 2);
        Board.Coin.Union(Vector3.Zero, 48);
        TestGame.Pass(seconds: 0.45f);
        Assert.Equal(0, Board.Coin.Value);
        TestGame.Pass(seconds: 0.1f);
        Assert.Equal((4 + 15, false), (Board.Coin.Value, Board.Coin.HasCoinBall));
    }
}
