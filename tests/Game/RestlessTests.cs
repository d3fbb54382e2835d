using Xunit;

namespace Game.Tests;

public sealed class RestlessTests
{
    static int Rounds => int.Parse(System.Environment.GetEnvironmentVariable("MUNYORA_ROUNDS") ?? "4");

    static readonly string?[] Players = [null, "beginner", "regular", "veteran"];

    /// <summary>One for each kind of player. MUNYORA_SEEDS=100-400 asks for others, for a long run or to see one again.</summary>
    public static TheoryData<int> Seeds => SeedsOr("1-4");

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
}
