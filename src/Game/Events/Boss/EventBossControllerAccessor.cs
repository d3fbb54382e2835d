namespace Lumo;

/// <summary>The commands that send the boss event's power stones to friends.</summary>
public sealed class EventBossControllerAccessor() : ControllerAccessor("EventBoss")
{
    /// <summary>Asks which friends take part.</summary>
    public int GetSendTarget(string eventID, Action<DBResult?>? callback = null) =>
        Send("getSendTarget", new() { ["EVENT_ID"] = eventID }, take: null, callback);

    public int SendItem(string targetMID, string eventID, Action<DBResult?>? callback = null) =>
        Send("sendItem", new() { ["EVENT_ID"] = eventID, ["TARGET_MID"] = targetMID }, take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public EventBossControllerAccessor EventBoss => net.GetAccessor<EventBossControllerAccessor>();
    }
}
