namespace Server.Features;

/// <summary>The page of the week's event, and its buttons. Every command answers with the whole page.</summary>
public sealed class EventController(IEnumerable<IEventRules> kinds)
{
    public static readonly ResultCode EventOver = new(1201);
    public static readonly ResultCode NotJoined = new(1202);

    public void Index(Call call)
    {
        call.Player.EventWeekShown = WeeklyEvent.At(call.Now).Week;
        AddPage(call);
    }

    /// <summary>A player who has joined before goes on where they were.</summary>
    public void StartEvent(Call call)
    {
        var weekly = ShownEvent(call);
        if (call.Player.StandingIn(weekly) is null)
            call.Player.Join(weekly, NewRun(call, weekly).Standing);
        ResumeEvent(call, weekly.Id);
    }

    public void StopEvent(Call call, int eventId)
    {
        Standing(call, eventId);
        call.Player.JoinedEvent = 0;
        AddPage(call);
    }

    public void ResumeEvent(Call call, int eventId)
    {
        call.Player.JoinedEvent = Standing(call, eventId).IsCompleted ? 0 : eventId;
        AddPage(call);
    }

    /// <summary>Refuses a page that has stayed open beyond its week, since it couldn't draw the next kind of event.</summary>
    WeeklyEvent ShownEvent(Call call)
    {
        var weekly = WeeklyEvent.At(call.Now);
        if (weekly.Week != call.Player.EventWeekShown || kinds.Of(weekly) is null)
            throw EventIsOver();
        return weekly;
    }

    EventStanding Standing(Call call, int eventId) => StandingIn(call, ShownEvent(call), eventId);

    EventRun NewRun(Call call, WeeklyEvent weekly)
    {
        var run = new EventRun(call, new() { Id = weekly.Id, Week = weekly.Week });
        kinds.Of(weekly)!.Begin(run);
        return run;
    }

    void AddPage(Call call)
    {
        var weekly = WeeklyEvent.At(call.Now);
        if (kinds.Of(weekly) is not { } rules)
        {
            call.Reply["SCHEDULE"] = new Reply { ["EVENT_ID"] = 0 };
            return;
        }
        var standing = call.Player.StandingIn(weekly);
        var isPaused = standing is { IsCompleted: false } && call.Player.JoinedEvent == 0;
        var user = new Reply { ["IS_STOP"] = isPaused.AsFlag() };
        var about = new Reply
        {
            ["EVENT_TYPE"] = (int)weekly.Kind,
            ["BANNER_ID"] = weekly.Id,
            ["INFO_NUM"] = rules.InfoPages,
        };
        call.Reply["SCHEDULE"] = new Reply
        {
            ["EVENT_ID"] = weekly.Id,
            ["START_TIME"] = weekly.Start.AsText(),
            ["END_TIME"] = weekly.End.AsText(),
        };
        call.Reply["NOT_STARTED"] = (standing is null).AsFlag();
        (call.Reply["DATA_EVENT"], call.Reply["USER_EVENT"]) = (about, user);
        rules.AddToPage(standing is null ? NewRun(call, weekly) : new(call, standing), about, user);
    }

    /// <summary>The sender's standing in the running event, which the client has to name.</summary>
    internal static EventStanding StandingIn(Call call, WeeklyEvent weekly, int eventId) =>
        eventId == weekly.Id
            ? call.Player.StandingIn(weekly) ?? throw HasNotJoined()
            : throw CommandFailure.BadKey("EVENT_ID", "is not that of the running event");

    internal static CommandFailure EventIsOver() => new(EventOver, "イベントは終了しました");

    internal static CommandFailure HasNotJoined() => new(NotJoined, "イベントに参加していません");
}
