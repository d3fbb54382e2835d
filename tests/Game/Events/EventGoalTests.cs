using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>The line above the board that names the event's goal.</summary>
public sealed class EventGoalTests
{
    static EventTables Tables => TestGame.Tables.Events;

    [Theory]
    [InlineData(EventKind.Grow)]
    [InlineData(EventKind.Gauge)]
    public void It_names_what_earlier_plays_have_left(EventKind kind)
    {
        using var week = new EventWeek(kind, new() { Level = 1, Point = 1 });
        var line = kind switch
        {
            EventKind.Grow => Tables.MissionAt(0, Tables.Turns[1]).Describe(progress: 1),
            _ => Tables.Gauge.Goal.Replace("{0}", $"{Tables.Gauge.Levels[0].Lanterns - 1}"),
        };
        week.Play(atGo: () => Assert.Equal(line, week.Game.Find<Label>("TextEventMissionGoal").Text));
    }

    [Fact]
    public void It_never_asks_for_the_whole_of_a_total_that_has_begun()
    {
        EventMission[] totals = [.. Tables.Missions.Where(static mission => !mission.Condition.KeepsBest())];
        Assert.All(totals.Append(Tables.Map.ChestMission), static mission =>
        {
            Assert.Contains($"{mission.Goal:N0}", mission.Describe(0));
            Assert.Contains($"{mission.Goal - 1:N0}", mission.Describe(1));
        });
    }
}
