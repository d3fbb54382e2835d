using Xunit;

namespace Game.Tests;

/// <summary>
/// Players live here for weeks, from the first start on, by what the screens offer, while the power fails now and then.
/// MUNYORA_DAYS=35 asks for whole days instead of a hasty month, MUNYORA_SEEDS=1-3 for other players, and MUNYORA_DIARY
/// names a file to follow them in.
/// </summary>
public sealed class LifeTests(ITestOutputHelper output)
{
    static readonly Strength[] Strengths = [Strength.Usual, Strength.Regular, Strength.Beginner, Strength.Expert];

    static readonly DateTime FirstMorning = FreshStart.UsualDate.AddHours(1);

    static int WholeDays => int.Parse(System.Environment.GetEnvironmentVariable("MUNYORA_DAYS") ?? "0");

    public static TheoryData<int> Seeds => RestlessTests.SeedsOr("1-1");

    [Theory]
    [MemberData(nameof(Seeds))]
    public void In_a_month_with_power_cuts_every_deed_succeeds_no_screen_is_a_dead_end_and_no_coin_is_lost(int seed)
    {
        var strength = Strengths[seed % Strengths.Length];
        using var life = new Life(seed, strength, Write);
        life.Begin();
        if (WholeDays > 0)
            LiveFully(life, finishesEvents: strength != Strength.Beginner);
        else
            LiveHastily(life);
        Assert.Empty(life.Undone);
    }

    /// <summary>A month of short visits, and some more if there was no occasion yet for something.</summary>
    static void LiveHastily(Life life)
    {
        life.LiveADay(FirstMorning, deeds: 5, plays: 2);
        for (var day = 6; day <= 30 || day <= 120 && life.Undone.Any(); day += 6)
            life.LiveADay(FirstMorning.AddDays(day), deeds: 5, plays: day % 12 / 6);
        life.LiveADay(FirstMorning.AddDays(200), deeds: 1, plays: 0);
    }

    /// <param name="finishesEvents">A beginner needs the whole week, and may have lost too much of it to power cuts.</param>
    void LiveFully(Life life, bool finishesEvents)
    {
        for (var day = 0; day < WholeDays; day++)
        {
            var morning = FirstMorning.AddDays(day);
            life.LiveADay(morning, deeds: int.MaxValue, plays: 10);
            if (finishesEvents && day > 6 && morning.DayOfWeek == DayOfWeek.Sunday)
                Assert.True(life.HasFinishedEvent, $"A whole week until {morning:MM-dd} was too short for its event.");
        }
        foreach (var account in life.Ledger.Accounts)
            Write(account);
    }

    void Write(string entry)
    {
        output.WriteLine(entry);
        if (System.Environment.GetEnvironmentVariable("MUNYORA_DIARY") is { } file)
            File.AppendAllText(file, $"{entry}\n");
    }
}
