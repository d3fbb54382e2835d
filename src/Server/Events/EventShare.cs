namespace Server.Features;

/// <summary>The running event. The calendar of events is not built yet, so none ever runs.</summary>
sealed class EventShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        call.Reply["EVENT_OPEN"] = 0;
        call.Reply["EVENT_TYPE"] = (int)EventKind.None;
    }
}
