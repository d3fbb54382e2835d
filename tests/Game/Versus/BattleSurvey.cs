using Xunit;
using static Game.Tests.TestBattle;

namespace Game.Tests;

/// <summary>For tuning the server's rival: twenty battles in a row, a line each.</summary>
public sealed class BattleSurvey(ITestOutputHelper output)
{
    const int BattleCount = 20;

    [Fact(Explicit = true)]
    public void As_beginner() => Measure(Strength.Beginner);

    [Fact(Explicit = true)]
    public void As_usual() => Measure(Strength.Usual);

    [Fact(Explicit = true)]
    public void As_regular() => Measure(Strength.Regular);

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
}
