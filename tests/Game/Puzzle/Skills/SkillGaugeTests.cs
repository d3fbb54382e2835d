using Xunit;
using static Game.Tests.Skills;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class SkillGaugeTests
{
    [Fact]
    public void Only_the_leaders_pieces_fill_the_gauge_and_only_a_full_one_fires()
    {
        using var play = Start();
        Lay("1111333");
        Tap(At(0, 0));
        Tap(At(6, 0));
        Settle();
        Skill.OnButtonActiveSkill();
        Assert.Equal((4, 0, false), (Skill.SkillPower, Skill.UseSkillCount, Skill.Button.Interactable));
        Assert.Equal(4f / Skill.Profile.ActiveSkill.NeedSP, Skill.Fill.FillAmount, tolerance: 0.001);
    }

    [Fact]
    public void The_cut_in_holds_the_play_and_a_full_gauge_waits_for_the_open_skill()
    {
        using var play = Start();
        Skill.Charge(999);
        play.Game.WaitFor("ButtonActiveSkill").Tap();
        var clock = Board.GameTime.Value;
        TestGame.Pass(1);
        Assert.Equal((clock, true, 0), (Board.GameTime.Value, Board.Hierarchy.ScreenLock.Active, Skill.SkillPower));
        TestGame.Pass(1);
        Assert.Equal((true, true, false), (Skill.IsOpened, Board.BgEffect.IsOpened, Board.Hierarchy.ScreenLock.Active));

        Skill.Charge(999);
        play.Game.WaitFor("ButtonActiveSkill").Tap();
        WaitUntilClosed();
        Assert.Equal((1, false), (Skill.UseSkillCount, Board.BgEffect.IsOpened));
        play.Fire();
    }

    [Fact]
    public void An_automatic_skill_does_not_pause_and_fires_again_as_soon_as_it_can()
    {
        using var play = Start(new() { Leader = Ripen });
        Skill.Charge(999);
        Frames(2);
        Skill.Charge(999);
        Assert.Equal((1, false), (Skill.UseSkillCount, Board.IsSkillPause));
        TestGame.Pass(Arg1 + 0.2f);
        Assert.Equal((2, true), (Skill.UseSkillCount, Skill.IsOpened));
    }

    [Theory]
    [InlineData(25, 0)]
    [InlineData(50, 2)]
    [InlineData(100, 5)]
    public void What_is_left_in_the_gauge_becomes_the_bombs_of_the_last_bonus(int percent, int bombs)
    {
        using var play = Start();
        Skill.Charge(Skill.Profile.ActiveSkill.NeedSP * percent / 100);
        Board.GameTime.Init(0.5f);
        play.Finish(Replay.Nothing);
        Assert.Equal((bombs, Math.Min(bombs, 1)), (Board.Status.MaxExplodeBombCount, Board.Status.ExplodeCount));
    }
}
