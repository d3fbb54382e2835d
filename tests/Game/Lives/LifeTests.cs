using Xunit;

namespace Game.Tests;

/// <summary>
/// Players live here for weeks, from the first start on, by what the screens offer, while the power fails now and then.
/// MUNYORA_DAYS=35 asks for whole days instead of a hasty month, MUNYORA_SEEDS=1-3 for other players, and MUNYORA_DIARY
/// names a file to follow them in.
/// </summary>
public sealed class LifeTests(ITestOutputHelper output)
{
    static readonly Strength[] Strengths = [Strength.Usual, Strength.Regular, Strength.Beginner];

    static int WholeDays => int.Parse(System.Environment.GetEnvironmentVariable("MUNYORA_DAYS") ?? "0");

    public static TheoryData<int> Seeds => RestlessTests.SeedsOr("1-1");

    [Theory]
    [MemberData(nameof(Seeds))]
    public void In_a_month_with_power_cuts_every_deed_succeeds_no_screen_is_a_dead_end_and_no_coin_is_lost(int seed)
    {
        using var life = new Life(seed, Strengths[seed % Strengths.Length], Write);
        life.Begin();
        var morning = FreshStart.UsualDate.Date.AddHours(13);
        if (WholeDays > 0)
        {
            for (var day = 0; day < WholeDays; day++)
                life.LiveADay(morning.AddDays(day), deeds: int.MaxValue, plays: 10);
            foreach (var account in life.Ledger.Accounts)
                Write(account);
        }
        else
        {
            life.LiveADay(morning, deeds: 5, plays: 3);
            for (var day = 4; day <= 32; day += 4)
                life.LiveADay(morning.AddDays(day), deeds: 4, plays: day % 8 / 4);
        }
        life.LiveADay(FreshStart.UsualDate.AddDays(WholeDays + 90), deeds: 3, plays: 1);
        Assert.Empty(life.Undone);
    }

    void Write(string entry)
    {
        output.WriteLine(entry);
        if (System.Environment.GetEnvironmentVariable("MUNYORA_DIARY") is { } file)
            File.AppendAllText(file, $"{entry}\n");
    }
}
