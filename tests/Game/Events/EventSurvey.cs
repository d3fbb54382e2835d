using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>Whole events on the real board, for tuning. They run only when asked for (see src/Game/Events/README.md).</summary>
public sealed class EventSurvey(ITestOutputHelper output)
{
    const int MaxPlays = 60;

    [Theory(Explicit = true)]
    [InlineData(EventKind.Grow, 4)]
    [InlineData(EventKind.Map, 9)]
    [InlineData(EventKind.Gauge, 7)]
    public void From_joining_to_the_last_prize(EventKind kind, int prizes)
    {
        using var week = new EventWeek(kind);
        week.OpenPage();
        week.Game.WaitFor("ButtonStart").Tap();
        week.Game.WaitFor("ButtonStop");
        week.ClosePage();
        var plays = 0;
        for (; !week.Standing.IsCompleted && plays < MaxPlays; plays++)
            output.WriteLine($"{kind} {plays + 1}: {string.Join("  ", week.Play())}");

        output.WriteLine($"{kind} took {plays} plays");
        Assert.Equal(prizes, week.Prizes.Length);
        Assert.Empty(week.Play());
    }
}
