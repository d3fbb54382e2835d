namespace Lumo;

/// <summary>The commands of the present box.</summary>
public sealed class PresentControllerAccessor() : ControllerAccessor("Present")
{
    public int GetPresentData(List<PresentData> presentDataList, Action<DBResult?>? callback = null) =>
        Send("index", [], take: static _ => NotBuilt.Warn(), callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public PresentControllerAccessor Present => net.GetAccessor<PresentControllerAccessor>();
    }
}
