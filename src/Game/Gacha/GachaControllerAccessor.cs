namespace Lumo;

/// <summary>The commands of the gacha.</summary>
public sealed class GachaControllerAccessor() : ControllerAccessor("Gacha")
{
    public int GetGachaData(Action<DBResult?>? callback = null) => Send("getGachaInfo", [], take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public GachaControllerAccessor Gacha => net.GetAccessor<GachaControllerAccessor>();
    }
}
