using static Tamrin.Ralto.Tessel.ScriptResourceManager;

namespace Tamrin.Ralto.Tessel;

/// <summary>
/// Something that a script names and puts together from files. It takes them in the order in which they were asked for,
/// once all of them are there.
/// </summary>
public abstract class BaseScriptResource : Component
{
    readonly List<BaseRequestData> _requestList = [];

    public ScriptResourceType Type { get; private set; }

    /// <summary>The name that the script gives it.</summary>
    public string Name { get; private set; } = "";

    /// <summary>Nothing that was asked for is still on its way.</summary>
    public bool IsLoaded => _requestList.Count == 0;

    /// <summary>What runs the stage effects on it.</summary>
    public abstract ScriptStageEffectController Controller { get; }

    public virtual void Setup(ScriptResourceType type, string name)
    {
        (Type, Name) = (type, name);
        Object.Name += "_" + name;
    }

    public virtual void Clear() => Cancel();

    protected void AddRequestData(BaseRequestData data) => _requestList.Add(data);

    /// <summary>Takes one file. One that couldn't be had is left out.</summary>
    protected abstract void OnLoaded(BaseRequestData data);

    protected virtual void OnLoadedAll() { }

    protected override void OnStep()
    {
        if (IsLoaded || !_requestList.TrueForAll(static data => data.Request.IsDone))
            return;
        BaseRequestData[] loaded = [.. _requestList];
        _requestList.Clear();
        foreach (var data in loaded)
            OnLoaded(data);
        OnLoadedAll();
    }

    protected override void OnDestroy() => Cancel();

    void Cancel()
    {
        foreach (var data in _requestList)
            data.Request.Cancel();
        _requestList.Clear();
    }

    /// <summary>A file on its way; each kind of resource adds what it needs to know then.</summary>
    protected abstract record BaseRequestData(BaseResourceRequest Request);
}
