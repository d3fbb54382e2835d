using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>The line above the board that names the event's goal and counts towards it.</summary>
public sealed class EventGoalTests : IDisposable
{
    string _last = "";

    public EventGoalTests() => FrameEnded += Note;

    static EventTables Tables => TestGame.Tables.Events;

    public void Dispose() => FrameEnded -= Note;

    [Theory]
    [InlineData(Condition.SparkTotal)]
    [InlineData(Condition.ComboTotal)]
    public void It_counts_on_from_earlier_plays_as_the_server_does(Condition condition)
    {
        var star = Enumerable.Range(0, 20).First(star => MissionAt(star).Condition == condition);
        var goal = MissionAt(star).Goal;
        using var week = new EventWeek(EventKind.Grow, new() { Star = star, Point = 1 });
        week.Play(atGo: () => Assert.Equal($"1/{goal}", _last), player: new ChainBuilder(Strength.Beginner, seed: 1));
        Assert.Equal(week.Standing.Star > star ? "できた" : $"{week.Standing.Point}/{goal}", _last);
    }

    [Theory]
    [InlineData(1, 5, "できた")]
    [InlineData(7, 5, null)]
    public void It_counts_lanterns_and_says_when_they_are_enough(int level, int point, string? end)
    {
        using var week = new EventWeek(EventKind.Gauge, new() { Level = level, Point = point });
        week.Play();
        Assert.Equal(end ?? $"{week.Standing.Point}/{Tables.Gauge.Levels[level - 1].Lanterns}", _last);
    }

    static EventMission MissionAt(int star) => Tables.MissionAt(star, Tables.Turns[1]);

    void Note()
    {
        if (TestGame.Find("Goal/Done") is not null)
            _last = "できた";
        else if (TestGame.Find("Goal/Count/TextCount") is { } count)
            _last = count.Need<Label>().Text;
    }
}
