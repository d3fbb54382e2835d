namespace Tamrin.Ralto.Tessel;

public abstract partial class ScriptEngineCore
{
    /// <summary>What the host does when a script names its event.</summary>
    public delegate void ScriptEventCallBack(ScriptEngineCore engine, Dictionary<string, string> options);
}
