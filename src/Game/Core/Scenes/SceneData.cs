namespace Lumo;

/// <summary>What one scene hands to the next.</summary>
public sealed class SceneData
{
    readonly Dictionary<string, object?> _param = [];

    public void Clear() => _param.Clear();

    public void SetParam(IReadOnlyDictionary<string, object?>? param)
    {
        foreach (var (key, value) in param ?? new Dictionary<string, object?>())
            _param[key] = value;
    }

    public IReadOnlyDictionary<string, object?> GetParam() => _param;
}
