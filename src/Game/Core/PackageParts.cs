namespace Lumo;

/// <summary>The templates that a screen takes from a package, such as an event's or a campaign's.</summary>
public sealed class PackageParts(string package)
{
    readonly Dictionary<string, Template> _templates = [];

    /// <summary>Loads those that aren't there yet. One that can't be loaded stays out, and the log says why.</summary>
    public IEnumerator<Wait> Load(params string[] names)
    {
        using var busy = new Busy();
        var loads = names
            .Except(_templates.Keys)
            .Select(name => (name, AssetBundleManager.Instance.LoadAssetAsync<Template>(package, name)))
            .ToList();
        foreach (var (name, loading) in loads)
        {
            yield return loading;
            if (loading.GetAsset<Template>() is { } template)
                _templates[name] = template;
        }
    }

    public bool Has(params string[] names) => names.All(_templates.ContainsKey);

    /// <summary>An instance, placed as its template says; none of a part that is missing.</summary>
    public SceneObject? Create(string name, SceneObject? parent) => _templates.GetValueOrDefault(name)?.Create(parent);
}
