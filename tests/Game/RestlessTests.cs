using Xunit;

namespace Game.Tests;

/// <summary>
/// MUNYORA_SEEDS=100-400 asks for other seeds, for a long run or to see one again, and MUNYORA_ROUNDS=150 lets each play
/// for hours in a game that is never closed.
/// </summary>
public sealed class RestlessTests
{
    static readonly string?[] Players = ["saver", null, "beginner", "regular", "veteran"];

    static int Rounds => int.Parse(System.Environment.GetEnvironmentVariable("MUNYORA_ROUNDS") ?? "4");

    /// <summary>One for each kind of player; the saver comes only in long runs.</summary>
    public static TheoryData<int> Seeds => SeedsOr("1-4");

    public static TheoryData<int> FightSeeds => SeedsOr("1-1");

    internal static TheoryData<int> SeedsOr(string usual)
    {
        var range = (System.Environment.GetEnvironmentVariable("MUNYORA_SEEDS") ?? usual).Split('-');
        var (first, last) = (int.Parse(range[0]), int.Parse(range[^1]));
        return [.. Enumerable.Range(first, last - first + 1)];
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void No_order_of_touches_and_refusals_loses_the_way_home_or_a_coin(int seed)
    {
        // Each of four weeks has another kind of event, and two of their Saturdays have a showdown.
        var (week, isSaturday) = (seed / Players.Length % 4, seed % 3 == 1);
        var date = FreshStart.UsualDate.AddDays(7 * week + (isSaturday ? 3 : 0));
        using var game = TestGame.Start(Players[seed % Players.Length], date);
        game.GoHome();
        var finger = new RestlessFinger(game, seed);
        finger.Returned += LivingRoom.CheckResidents;
        finger.Run(Rounds);
    }

    [Theory]
    [MemberData(nameof(FightSeeds))]
    public void Nor_does_one_in_the_fight_with_a_boss(int seed)
    {
        using var week = BossPlays.AtStage(1 + seed % 5, hp: 1 + seed % 10);
        week.EnterFight();
        new RestlessFinger(week.Game, seed).Run(rounds: 1);
    }

    [Theory]
    [MemberData(nameof(FightSeeds))]
    public void Nor_does_one_in_a_battle_with_another_player(int seed)
    {
        using var battle = new TestBattle();
        battle.OpenSetup();
        battle.StartAgainstSecond();
        new RestlessFinger(battle.Game, seed).Run(rounds: 1);
    }
}
