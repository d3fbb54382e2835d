namespace Tamrin.Ralto.Tessel;

/// <summary>Something built in, by its path without an ending.</summary>
public sealed class ResourceRequestFromResources : BaseResourceRequest
{
    readonly object? _asset;

    /// <param name="type">What the thing is wanted as.</param>
    public ResourceRequestFromResources(Type type, string path)
    {
        // Scripts come from outside, and must not reach other files of the device.
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains(".."))
            throw new ScriptResourceException("リソースの外は指定できません。:" + path);
        _asset = Engine.Resources.BuiltIn.Load(type, path);
        if (_asset is null)
            Log.Error($"there is no built-in {type.Name} \"{path}\"");
    }

    public override bool IsDone => true;

    protected override object? Read(Type type) => _asset;
}
