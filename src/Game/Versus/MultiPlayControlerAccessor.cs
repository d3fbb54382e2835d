/*
 * Offers the friend info command, reached through the MultiPlay extension property on NetManager;
 * the int from Send goes back to the caller.
 */
namespace Lumo;

/// <summary>The commands around a battle.</summary>
public sealed class MultiPlayControlerAccessor() : ControllerAccessor("MultiPlay")
{
    public int GetFriendInfo(Action<DBResult?>? callback = null) => Send("getFriendInfo", [], take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public MultiPlayControlerAccessor MultiPlay => net.GetAccessor<MultiPlayControlerAccessor>();
    }
}
