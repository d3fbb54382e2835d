namespace Server.Features;

/// <summary>Notes the figures of a play, for the mission of an event to take its own from.</summary>
public sealed class EventCounter(Call call) : ICounter
{
    readonly Dictionary<Condition, long> _amounts = [];

    public void Count(Condition what, long amount)
    {
        if (call.Player.JoinedEvent != 0)
            _amounts[what] = what.Advance(_amounts.GetValueOrDefault(what), amount);
    }

    /// <summary>A mission's progress after this command, which never goes beyond its goal.</summary>
    public long Advance(EventMission mission, long progress) =>
        Math.Min(mission.Goal, mission.Condition.Advance(progress, _amounts.GetValueOrDefault(mission.Condition)));
}
