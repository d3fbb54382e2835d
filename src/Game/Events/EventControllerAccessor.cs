namespace Lumo;

/// <summary>The commands about the running event. Each result can be read by an <see cref="EventData"/>.</summary>
public sealed class EventControllerAccessor() : ControllerAccessor("Event")
{
    public int GetEventData(Action<DBResult?>? callback = null) => Send("index", [], take: null, callback);

    public int StartEvent(Action<DBResult?>? callback = null) =>
        Send("startEvent", [], static _ => Data.Mission.IsInEvent = true, callback);

    public int StopEvent(int eventID, Action<DBResult?>? callback = null) =>
        Send("stopEvent", new() { ["EVENT_ID"] = eventID }, static _ => Data.Mission.IsInEvent = false, callback);

    public int ResumeEvent(int eventID, Action<DBResult?>? callback = null) =>
        Send("resumeEvent", new() { ["EVENT_ID"] = eventID }, static _ => Data.Mission.IsInEvent = true, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public EventControllerAccessor Event => net.GetAccessor<EventControllerAccessor>();
    }
}
