namespace Lumo;

/// <summary>The templates in an event's package. One that can't be loaded leaves its place empty.</summary>
public sealed class EventPackage(int id)
{
    readonly Dictionary<string, Template?> _templates = [];

    /// <summary>The event's number as it stands in the names of the package and of some assets.</summary>
    public string ID { get; } = $"{id:D4}";

    /// <summary>All that was asked for could be loaded.</summary>
    public bool IsWhole => !_templates.ContainsValue(null);

    public Template? TemplateOf(string asset) => _templates.GetValueOrDefault(asset);

    public string BannerName(bool isStarted) => isStarted ? $"banner_{ID}_started" : $"banner_{ID}";

    /// <summary>Loads those of the assets that weren't asked for before.</summary>
    public IEnumerator<Wait> Load(params string[] assets)
    {
        var loads = assets
            .Except(_templates.Keys)
            .ToDictionary(
                name => name,
                name => AssetBundleManager.Instance.LoadAssetAsync<Template>($"event{ID}", name)
            );
        foreach (var (name, load) in loads)
        {
            yield return load;
            _templates[name] = load.GetAsset<Template>();
        }
    }

    /// <summary>Loads an asset, and makes a copy of it.</summary>
    /// <param name="fill">Gets the copy, if there is one.</param>
    public IEnumerator<Wait> LoadInto(string asset, SceneObject parent, Action<SceneObject>? fill = null)
    {
        yield return AssetBundleManager.Instance.Start(Load(asset));
        if (Create(asset, parent) is { } copy)
            fill?.Invoke(copy);
    }

    /// <summary>A copy of a loaded asset.</summary>
    public SceneObject? Create(string asset, SceneObject? parent = null) => TemplateOf(asset)?.Create(parent);

    /// <summary>The same, in place of all that the parent has held.</summary>
    public SceneObject? Replace(string asset, SceneObject parent)
    {
        Empty(parent);
        return Create(asset, parent);
    }

    public static void Empty(SceneObject parent)
    {
        foreach (var child in parent.Children.ToList())
            child.Destroy();
    }
}
