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
            EventKind.Grow when Tables.MissionAt(0, Tables.Turns[1]) is var mission =>
                $"{mission.Detail} (1から スタート)",
            _ => Tables.Gauge.Goal.Replace("{0}", $"{Tables.Gauge.Levels[0].Lanterns - 1}"),
        };
        week.Play(atGo: () => Assert.Equal(line, week.Game.Find<Label>("TextEventMissionGoal").Text));
    }
}
