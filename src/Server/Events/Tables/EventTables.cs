using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What the weekly events ask and give.</summary>
public sealed class EventTables
{
    [Length(Calendar.Turns, Calendar.Turns)]
    public required EventTurn[] Turns { get; init; }

    /// <summary>Stands in for a prize that is of no more use to the player.</summary>
    public required Reward Consolation { get; init; }

    [MinLength(1)]
    public required EventMission[] Missions { get; init; }

    public required GrowTable Grow { get; init; }

    public required MapTable Map { get; init; }

    public required GaugeTable Gauge { get; init; }

    /// <summary>The missions go round, and each turn begins somewhere else.</summary>
    public EventMission MissionAt(int index, EventTurn turn) => Missions[(turn.FirstMission + index) % Missions.Length];
}
