namespace Server.Features;

/// <summary>The running event at home, and in the plays of those who take part.</summary>
sealed class EventShare(IEnumerable<IEventRules> kinds) : IHomeShare, IPlayShare
{
    public void AddToHome(Call call)
    {
        var kind = kinds.Of(WeeklyEvent.At(call.Now))?.Kind ?? EventKind.None;
        call.Reply["EVENT_OPEN"] = (kind != EventKind.None).AsFlag();
        call.Reply["EVENT_TYPE"] = (int)kind;
    }

    public void AddToStart(Call call, OpenPlay play)
    {
        if (RunOf(call, play) is not { } run || kinds.Of(run.Event) is not { } rules)
            return;
        play.IsInEvent = run.Event == WeeklyEvent.At(call.Now);
        var block = new Reply { ["EVENT_ID"] = run.Event.Id, ["EVENT_TYPE"] = (int)run.Event.Kind };
        rules.AddToStart(run, play, block);
        call.Reply["EVENT"] = block;
    }

    /// <summary>A play across the event's end gets no result, from which the client tells that the event is over.</summary>
    public void AddToEnd(Call call, OpenPlay play, PlayReport report)
    {
        var weekly = WeeklyEvent.At(call.Now);
        if (!play.IsInEvent || WeeklyEvent.At(play.Since) != weekly || kinds.Of(weekly) is not { } rules)
            return;
        if (call.Player.StandingIn(weekly) is not { IsCompleted: false } standing)
            return;
        var result = new Reply
        {
            ["EVENT_ID"] = weekly.Id,
            ["BANNER_ID"] = weekly.Id,
            ["EVENT_TYPE"] = (int)weekly.Kind,
        };
        rules.AddToEnd(new(call, standing), play, report, result);
        result["ALL_CLEAR"] = standing.IsCompleted.AsFlag();
        (call.Reply["IN_EVENT"], call.Reply["EVENT_MISSION_RESULT"]) = (1, result);
    }

    /// <summary>A fight belongs to the event of its page, even if that has stayed open beyond the week's end.</summary>
    static EventRun? RunOf(Call call, OpenPlay play)
    {
        var standing = play.Mode switch
        {
            PlayMode.Boss => call.Player.StandingIn(new(call.Player.EventWeekShown)),
            PlayMode.Normal when call.Player.JoinedEvent != 0 => call.Player.StandingIn(WeeklyEvent.At(call.Now)),
            _ => null,
        };
        return standing is null ? null : new(call, standing);
    }
}
