namespace Lumo;

/// <summary>
/// The templates that a screen takes from a package, such as an event's or a campaign's. One that can't be loaded leaves
/// its place empty, and the log says why.
/// </summary>
public class PackageParts(string package)
{
    readonly Dictionary<string, Template> _templates = [];

    /// <summary>Loads those that aren't there yet. The screen takes no touch meanwhile.</summary>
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

    /// <summary>Loads a part, and makes an instance of it.</summary>
    /// <param name="fill">Gets the instance, if there is one.</param>
    public IEnumerator<Wait> LoadInto(string name, SceneObject parent, Action<SceneObject>? fill = null)
    {
        yield return AssetBundleManager.Instance.Start(Load(name));
        if (Create(name, parent) is { } part)
            fill?.Invoke(part);
    }

    public bool Has(params string[] names) => names.All(_templates.ContainsKey);

    public Template? TemplateOf(string name) => _templates.GetValueOrDefault(name);

    /// <summary>An instance, placed as its template says; none of a part that is missing.</summary>
    public SceneObject? Create(string name, SceneObject? parent = null) => TemplateOf(name)?.Create(parent);

    /// <summary>The same, in place of all that the parent has held.</summary>
    public SceneObject? Replace(string name, SceneObject parent)
    {
        parent.DestroyChildren();
        return Create(name, parent);
    }
}
