namespace Lumo;

/// <summary>For components of which a scene has one, found by a static <c>Inst</c>.</summary>
static class SingleInstance
{
    /// <summary>Registers a component. A second one is logged and destroyed, and false is returned.</summary>
    public static bool Register<T>(ref T? registered, T component)
        where T : Component
    {
        if (!registered.Exists())
        {
            registered = component;
            return true;
        }
        LogUtil.AutoSnapLog($"{typeof(T).Name}が重複起動されました。（in {component.Object.Name}）");
        component.Object.Destroy();
        return false;
    }
}
