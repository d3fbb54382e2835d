using System.Numerics;
using Xunit;
using static Game.Tests.TestBattle;

namespace Game.Tests;

/// <summary>For tuning the server's rival, twenty battles in a row, a line each; and for finding battles without an end.</summary>
public sealed class BattleSurvey(ITestOutputHelper output)
{
    const int BattleCount = 20;

    [Fact(Explicit = true)]
    public void As_beginner() => Measure(Strength.Beginner);

    [Fact(Explicit = true)]
    public void As_usual() => Measure(Strength.Usual);

    [Fact(Explicit = true)]
    public void As_regular() => Measure(Strength.Regular);

    /// <summary>With each skill somebody plays for a while, and then both sides leave their boards alone.</summary>
    [Fact(Explicit = true)]
    public void Every_battle_ends()
    {
        foreach (var (index, leader) in PlaySurvey.Leaders.Index())
        {
            using var battle = new TestBattle(new PlaySetup { Leader = leader, SkillLevel = 5 }.Player);
            battle.OpenSetup();
            battle.StartAgainstSecond();
            var seconds = Play(new Deserter(new ChainBuilder(Strength.Expert, seed: index), 30 + 5 * index));
            output.WriteLine($"skill {index + 1}: over after {seconds:0} s, {Link.GameData.Mine.ShieldCount} shields");
        }
    }

    void Measure(Strength strength)
    {
        using var battle = new TestBattle();
        for (var number = 1; number <= BattleCount; number++)
        {
            battle.OpenSetup();
            battle.SearchAnybody();
            battle.WaitForGo();
            var seconds = Play(new ChainBuilder(strength, seed: number));
            var (verdict, data, log) = (battle.WaitForVerdict(), Link.GameData, battle.Game.Stored.Battles);
            output.WriteLine(
                $"{strength.Name} {number}: {verdict} after {seconds:0} s, attacks {data.TotalSendAttackPoint} to "
                    + $"{data.TotalReceiveAttackPoint}, shields {data.Mine.ShieldCount} to {data.Opponent.ShieldCount}; "
                    + $"{log.Wins} won, next pace {log.Pace}"
            );
            battle.Game.WaitFor("ButtonReturn").Tap();
            battle.Game.WaitForRoom();
        }
    }

    /// <summary>Stops playing after so many seconds.</summary>
    sealed class Deserter(IPlayer player, float seconds) : IPlayer
    {
        public Vector2? TapAt(int frame) => frame * FrameTime < seconds ? player.TapAt(frame) : null;
    }
}
