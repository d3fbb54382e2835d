using System.Numerics;

namespace Lumo;

/// <summary>Starts and ends the effects of a play. All of them are made before it begins, and used in turn.</summary>
public sealed class PuzzleEffectManager : ObjectPoolManager
{
    static PuzzleEffectManager? _inst;

    readonly List<EffectTemplate> _templateList = [];

    /// <summary>Every effect that has been started at some time.</summary>
    readonly List<PuzzleEffectController> _effectList = [];

    public static PuzzleEffectManager? Inst => _inst.OrNone();

    /// <summary>Whether the pools exist.</summary>
    public bool IsInited { get; private set; }

    public bool Contains(string name) => _templateList.Exists(entry => entry.Name == name);

    public void AddEffect(string name, Template? template, int priority, int poolSize, SceneObject? parent = null)
    {
        var entry = new EffectTemplate(name, template, priority, poolSize, parent);
        _templateList.Add(entry);
        if (IsInited)
            CreatePool(entry);
    }

    /// <summary>Adds an effect from a package. That has to happen before the pools are made.</summary>
    public void AddEffectFromAssetBundle(
        string name,
        string assetBundleName,
        string assetName,
        int priority,
        int poolSize,
        SceneObject? parent = null
    ) => _templateList.Add(new EffectAssetBundle(name, assetBundleName, assetName, priority, poolSize, parent));

    /// <summary>Starts an effect at a point; none if there is no effect of that name.</summary>
    public PuzzleEffectController? InvokeEffect(Vector3 position, string name)
    {
        var effect = Take(name);
        effect?.Pos = position;
        effect?.OnInit();
        return effect;
    }

    /// <summary>Starts an effect that follows a place.</summary>
    public PuzzleEffectController? InvokeEffect(Place trace, string name)
    {
        var effect = Take(name);
        effect?.SetTrace(trace);
        effect?.OnInit();
        return effect;
    }

    public void CleanEffect(PuzzleEffectController effect)
    {
        effect.OnClean();
        RecycleToPool(effect.Object, name: "");
    }

    public void ClearAllEffects()
    {
        // By index, since whoever hears of an effect's end may start another.
        for (int i = 0, count = _effectList.Count; i < count; i++)
            CleanEffect(_effectList[i]);
    }

    public void Pause() => _effectList.ForEach(static effect => effect.OnPause());

    public void UnPause() => _effectList.ForEach(static effect => effect.OnUnPause());

    /// <summary>Shows each effect once behind the scene's cover, so that its first real use doesn't stall.</summary>
    public IEnumerator<Wait> Preload()
    {
        foreach (var name in PoolDict.Keys)
            InvokeEffect(Vector3.Zero, name);
        yield return Wait.Frame;
        yield return Wait.Frame;
        ClearAllEffects();
    }

    protected override void OnCreate()
    {
        if (!SingleInstance.Register(ref _inst, this))
            return;
        foreach (var line in Object.GetAll<SceneEffect>())
            AddEffect(line.Object.Name, line.Template, line.Priority, line.PoolSize);
    }

    protected override void OnStart() => Start(MakePools());

    protected override void OnDestroy()
    {
        if (_inst != this)
            return;
        _inst = null;
        // Some pools hang elsewhere, and their effects can't end without the manager.
        foreach (var pool in PoolDict.Values)
            pool.Root.Destroy();
    }

    /// <summary>The scripts name their effects while the play's data loads, so the list is whole only afterwards.</summary>
    IEnumerator<Wait> MakePools()
    {
        yield return Wait.Until(static () =>
            PuzzleManager.Inst is { DataAdapter.IsLoaded: true, ResourceAdapter.IsLoaded: true }
        );
        for (var i = 0; i < _templateList.Count; i++)
        {
            if (_templateList[i] is not EffectAssetBundle entry)
                continue;
            var load = AssetBundleManager.Instance.LoadAssetAsync<Template>(entry.AssetBundleName, entry.AssetName);
            yield return load;
            _templateList[i] = entry with { Template = load.GetAsset<Template>() };
        }
        _templateList.RemoveAll(static entry => entry.Template is null);
        foreach (var entry in _templateList.OrderBy(static entry => entry.Priority))
            CreatePool(entry);
        IsInited = true;
    }

    /// <summary>Scripts write these entries, so one that makes no sense only goes without a pool.</summary>
    void CreatePool(EffectTemplate entry)
    {
        if (entry is { Template: { } template, PoolSize: > 0 } && !PoolDict.ContainsKey(entry.Name))
            CreatePool(entry.Name, template, entry.PoolSize, entry.Parent);
    }

    PuzzleEffectController? Take(string name)
    {
        if (GetFromPool(name) is not { } copy)
        {
            Log.Warning("エフェクトがない!");
            return null;
        }
        var effect = copy.GetOrAdd<PuzzleEffectController>();
        if (!effect.IsListed)
            _effectList.Add(effect);
        effect.IsListed = true;
        return effect;
    }
}
