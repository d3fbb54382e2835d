namespace Lumo;

/// <summary>The commands of the home screen.</summary>
public sealed class HomeControllerAccessor() : ControllerAccessor("Home")
{
    /// <summary>Fetches everything that the home screen shows into <see cref="DataAdapter"/>.</summary>
    public int GetUserData(Action<DBResult?>? callback = null) => Send("index", [], Data.TakeHomeIndex, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public HomeControllerAccessor Home => net.GetAccessor<HomeControllerAccessor>();
    }
}
