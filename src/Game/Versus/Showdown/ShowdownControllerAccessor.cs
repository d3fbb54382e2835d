namespace Lumo;

public sealed class ShowdownControllerAccessor() : ControllerAccessor("Showdown")
{
    public int JoinTeam(ShowdownTeam team, Action<DBResult?>? callback = null) =>
        Send("joinTeam", new() { ["TEAM"] = (int)team }, take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public ShowdownControllerAccessor Showdown => net.GetAccessor<ShowdownControllerAccessor>();
    }
}
