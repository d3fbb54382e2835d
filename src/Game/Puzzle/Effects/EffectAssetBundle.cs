namespace Lumo;

/// <summary>An effect whose template has to be loaded from a package first.</summary>
public sealed record EffectAssetBundle(
    string Name,
    string AssetBundleName,
    string AssetName,
    int Priority,
    int PoolSize,
    SceneObject? Parent
) : EffectTemplate(Name, Template: null, Priority, PoolSize, Parent);
