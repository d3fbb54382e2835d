using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>A leader for each skill, and the way to fire it.</summary>
static class Skills
{
    public const int Score = 1027;
    public const int Coins = 1020;
    public const int Combo = 1029;
    public const int Freeze = 1010;
    public const int Auto = 1017;
    public const int Seconds = 1005;
    public const int Gather = 1001;
    public const int Change = 1002;
    public const int Gifts = 1019;
    public const int Burst = 1025;
    public const int Pairs = 1003;
    public const int Star = 1023;
    public const int Wide = 1011;
    public const int Ripen = 1004;
    public const int Hide = 1014;
    public const int Sweep = 1016;

    public static ActiveSkillController Skill => Board.ActiveSkill;

    public static int Arg1 => Skill.Profile.ActiveSkill.Arg1;

    /// <summary>Fills the gauge, taps the button unless the skill fires by itself, and waits until the cut-in is over.</summary>
    public static void Fire(this TestPlay play)
    {
        var uses = Skill.UseSkillCount;
        Skill.Charge(Skill.Profile.ActiveSkill.NeedSP);
        if (!Skill.Profile.ActiveSkill.IsAuto)
            play.Game.WaitFor("ButtonActiveSkill").Tap();
        Assert.Equal(uses + 1, Skill.UseSkillCount);
        Frames(2);
        FramesUntil(() => !Board.IsSkillPause);
    }

    public static void WaitUntilClosed() => FramesUntil(() => !Skill.IsOpened && !Skill.Script.IsActive);
}
