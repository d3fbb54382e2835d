namespace Lumo;

public sealed partial class DataAdapter
{
    public bool IsEventOpen { get; set; }
    public AppDefine.GameEventType OpenEventType { get; set; }

    [ReadsHomeIndex]
    void TakeEvent(DBResult result)
    {
        IsEventOpen = result.GetValue("EVENT_OPEN", 0) == 1;
        OpenEventType = (AppDefine.GameEventType)result.GetValue("EVENT_TYPE", 0);
    }
}
