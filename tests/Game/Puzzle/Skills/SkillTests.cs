using Xunit;
using static Game.Tests.Scripting;
using static Game.Tests.Skills;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>What each of the skills does on the board.</summary>
public sealed class SkillTests : IDisposable
{
    TestPlay _play = null!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Score_makes_unions_worth_more_while_it_lasts()
    {
        var plain = During(Score, () => Board.Score.Value);
        Assert.Equal(plain.After * Skill.Profile.ActiveSkill.Arg2 / 100, plain.During, tolerance: 2);
    }

    [Fact]
    public void Coins_brings_more_coins_while_it_lasts()
    {
        var coins = During(Coins, () => Board.Coin.Value);
        Assert.True(coins.After > 0);
        Assert.Equal(coins.After * Skill.Profile.ActiveSkill.Arg2 / 100, coins.During);
    }

    [Fact]
    public void Combo_adds_more_for_each_union_while_it_lasts()
    {
        var combo = During(Combo, () => Board.Combo.TotalComboCount);
        Assert.Equal((1 + Skill.Profile.ActiveSkill.Arg2, 1), combo);
    }

    [Fact]
    public void Freeze_holds_the_fuses_and_slows_the_clock()
    {
        Fire(Freeze, "B");
        var (fuse, clock) = (PieceAt(0, 0).Gauge.TimeLeft, Board.GameTime.Value);
        TestGame.Pass(2);
        Assert.Equal(fuse, PieceAt(0, 0).Gauge.TimeLeft);
        Assert.Equal(clock - 1.6, Board.GameTime.Value, tolerance: 0.05);
        WaitUntilClosed();
        TestGame.Pass(0.5f);
        Assert.True(PieceAt(0, 0).Gauge.TimeLeft < fuse);
    }

    [Fact]
    public void Bombs_whose_fuses_are_frozen_do_not_flicker()
    {
        Fire(Freeze, "BFB");
        PieceAt(0, 0).Gauge.SetGauge(60.5f * Time.Step, bonusTimeLeft: 0);
        PieceAt(2, 0).Gauge.SetGauge(90.5f * Time.Step, bonusTimeLeft: 0);
        for (var step = 0; step < 50; step++)
        {
            Frame(Time.Step);
            Assert.False(PieceAt(0, 0).Gauge.Blink.Enabled || PieceAt(2, 0).Gauge.Blink.Enabled);
        }
        Assert.True(Skill.IsOpened);
    }

    [Fact]
    public void Auto_unites_the_groups_while_it_lasts()
    {
        Fire(Auto, "3334555");
        WaitUntilClosed();
        Assert.Equal((2, 0), (Board.Status.BombCount, Board.Status.TapMissCount));
        Lay("333");
        TestGame.Pass(1);
        Assert.Equal(["333"], Picture());
    }

    [Fact]
    public void Seconds_gives_less_each_time_but_always_one()
    {
        _play = Start(new() { Leader = Seconds });
        for (var use = 0; use < Arg1 + 1; use++)
        {
            var before = Board.GameTime.Value;
            _play.Fire();
            Assert.Equal(Math.Max(1, Arg1 - use), Board.GameTime.Value - before, tolerance: 0.2);
            WaitUntilClosed();
        }
    }

    [Fact]
    public void Gather_makes_bombs_of_all_groups_and_of_some_pieces_without_one()
    {
        Fire(Gather, "1.5.6.1", "3334555");
        Settle();
        Assert.Equal(2 + Arg1, Pieces().Count(piece => piece.IsBomb));
    }

    [Fact]
    public void Change_turns_other_pieces_into_the_leaders()
    {
        Fire(Change, [.. Enumerable.Repeat("3456345", 7)]);
        Assert.Equal(Arg1, Pieces().Count(piece => piece.Profile.Number == 1));
    }

    [Fact]
    public void Gifts_makes_items_and_uses_them_at_once()
    {
        Fire(Gifts, "1345613");
        Settle();
        Assert.Equal(Arg1, Board.Status.ExtraItemUsedCount);
        Assert.Equal(7 - Arg1, Pieces().Count);
    }

    [Theory]
    [InlineData("F.F.F.F", 4, 2)]
    [InlineData("1345", 1, 1)]
    public void Burst_sets_all_bombs_off_as_one_chain(string row, int bombs, int raised)
    {
        Fire(Burst, row);
        TestGame.Pass(1.5f);
        var status = Board.Status;
        Assert.Equal(
            (1, bombs, raised),
            (status.ExplodeCount, status.MaxExplodeBombCount, status.BombExplodeCountAsLV3)
        );
        Assert.Equal(0, status.ExplodeCountAsAuto);
    }

    [Fact]
    public void Burst_finds_a_piece_while_all_are_falling()
    {
        Fire(Burst, "3456345", "", "", "", "", "", "");
        TestGame.Pass(2);
        Assert.Equal((1, 1), (Board.Status.ExplodeCount, Board.Status.BombExplodeCountAsLV3));
    }

    [Fact]
    public void Pairs_lets_two_pieces_unite_while_it_lasts()
    {
        Fire(Pairs, "33.44");
        Tap(At(0, 0));
        WaitUntilClosed();
        Tap(At(3, 0));
        Settle();
        Assert.Equal(["B..44"], Picture());
    }

    [Fact]
    public void The_hint_shows_pairs_only_while_they_unite()
    {
        Fire(Pairs, "33.44");
        Board.Guide.OnGuideStart();
        Assert.Equal(2, Board.Guide.GuideRendererGroup.Count);
        WaitUntilClosed();
        Assert.Empty(Board.Guide.GuideRendererGroup);
    }

    [Fact]
    public void Star_gathers_all_kinds_along_its_lines_and_leaves_bombs_and_items_to_their_taps()
    {
        Fire(Star, "4", "5", "34..F.3");
        Run(PieceAt(6, 0), "CHANGE_EXTRA_START 9902");
        Tap(At(0, 0));
        Tap(At(4, 0));
        Tap(At(6, 0));
        TestGame.Pass(1);
        Assert.Equal(["B"], Picture());
        Assert.Equal((1, 1), (Board.Status.ExplodeCountAsManual, Board.Status.ExtraItemUsedCount));
    }

    [Fact]
    public void Wide_reaches_two_places_with_bombs_of_level_2()
    {
        Fire(Wide, "F.F.345");
        Tap(At(0, 0));
        TestGame.Pass(1.5f);
        Assert.Equal(".45", Picture()[0][4..]);
        Assert.Equal((2, 2), (Board.Status.MaxExplodeBombCount, Board.Status.BombExplodeCountAsLV2));
    }

    [Fact]
    public void Ripen_raises_a_bomb_between_two_others()
    {
        Fire(Ripen, "BB333");
        Tap(At(2, 0));
        Settle();
        Assert.Equal([1, 2, 1], Pieces().Select(piece => piece.Status.BombLV));
    }

    [Fact]
    public void Hide_keeps_one_kind_away_while_it_lasts()
    {
        Fire(Hide);
        Board.IsAutoChargePiece = true;
        TestGame.Pass(2);
        var kinds = Pieces().Select(piece => piece.Profile.Number).ToHashSet();
        Assert.Equal((4, true), (kinds.Count, kinds.Contains(1)));
        WaitUntilClosed();
        Assert.All(Board.DataAdapter.Piece.List, kind => Assert.Equal(kind.CreateRatioBackup, kind.CreateRatio));
    }

    [Fact]
    public void Sweep_clears_a_part_of_the_board_and_leaves_the_boost_of_an_item_to_the_next_chain()
    {
        _play = Start(new() { Leader = Sweep });
        Board.Score.AddExtraItemBoostRatio(0.5f);
        for (var use = 0; use < 8; use++)
        {
            Lay([.. Enumerable.Repeat("3456345", 7)]);
            _play.Fire();
            WaitUntilClosed();
            Assert.InRange(49 - Pieces().Count, 14, Arg1);
        }
        Assert.Equal(1.5f, Board.Score.GetExtraItemBoostRatio());
    }

    /// <summary>The first cut-in is not quite over when the skill can fire again.</summary>
    [Fact]
    public void A_sweep_that_follows_another_at_once_shows_its_cut_in()
    {
        Fire(Sweep);
        WaitUntilClosed();
        _play.Fire();
        TestGame.Pass(0.5f);
        Assert.Contains(PuzzleEffectManager.Inst!.PoolDict["CutIns/Sweep"].Objects, static copy => copy.Active);
    }

    /// <summary>The sounds of skills have two channels: one for the full gauge, and one for the start.</summary>
    [Theory]
    [InlineData(Ripen)]
    [InlineData(Hide)]
    [InlineData(Sweep)]
    public void A_skill_that_fires_by_itself_leaves_the_full_gauge_its_sound(int leader)
    {
        Fire(leader);
        TestGame.Pass(0.2f);
        var playing = SoundManager.Inst.Object.GetAll<SoundPlayer>().Where(static player => player.IsPlaying);
        Assert.Contains(AppDefine.SE.SKILL_CHARGE, playing.Select(static player => player.Clip!.Name));
    }

    void Fire(int leader, params string[] rows)
    {
        _play = Start(new() { Leader = leader });
        Lay(rows);
        _play.Fire();
    }

    /// <summary>What the same union adds to a figure while the skill lasts, and afterwards.</summary>
    (long During, long After) During(int leader, Func<long> figure)
    {
        Fire(leader);
        var during = Unite();
        Lay();
        WaitUntilClosed();
        return (during, Unite());

        long Unite()
        {
            var before = figure();
            Lay("3333333");
            Tap(At(3, 0));
            TestGame.Pass(1.5f);
            return figure() - before;
        }
    }
}
