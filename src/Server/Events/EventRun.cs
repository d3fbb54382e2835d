namespace Server.Features;

/// <summary>A player's part in one week's event, as a command sees it.</summary>
public sealed class EventRun(Call call, EventStanding standing)
{
    public Call Call => call;

    public EventStanding Standing => standing;

    public WeeklyEvent Event => new(standing.Week);

    /// <summary>The guest and the furniture of this run.</summary>
    public EventTurn Turn => call.Master.Events.Turns[Event.Turn];

    /// <summary>What a prize is for this player now: coins, if the thing itself would be of no more use.</summary>
    public Reward RewardOf(EventPrize prize)
    {
        var thing = prize.In(Turn);
        return call.Player.HasUseFor(thing, call.Master, Waiting(thing)) ? thing : call.Master.Events.Consolation;
    }

    /// <summary>Puts a prize into the present box, and tells what it was.</summary>
    public Reward Pay(EventPrize prize)
    {
        var reward = RewardOf(prize);
        call.Player.Presents.Add(reward, PresentReason.Event, call.Now);
        return reward;
    }

    /// <summary>The player has done everything, and leaves the event.</summary>
    public void Finish() => (standing.IsCompleted, call.Player.JoinedEvent) = (true, 0);

    int Waiting(Reward thing) =>
        call
            .Player.Presents.Waiting.Where(present => present.Type == thing.Type && present.ObjectId == thing.Id)
            .Sum(present => present.Amount);
}
