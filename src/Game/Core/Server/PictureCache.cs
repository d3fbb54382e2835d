namespace Lumo;

/// <summary>The pictures that the active scene has fetched by address. It lives in that scene and ends with it.</summary>
public sealed class PictureCache : Component
{
    static PictureCache? _inst;

    readonly Dictionary<string, PictureDownload> _downloads = [];

    /// <summary>Everybody who asks for an address shares one download. One that failed is tried again.</summary>
    public static PictureDownload Load(string address)
    {
        _inst = _inst.OrNone() ?? new SceneObject(nameof(PictureCache)).Add<PictureCache>();
        if (_inst._downloads.GetValueOrDefault(address) is null or { IsOver: true, Sprite: null })
            _inst._downloads[address] = new PictureDownload(address);
        return _inst._downloads[address];
    }

    protected override void OnDestroy()
    {
        foreach (var download in _downloads.Values)
            download.Cancel();
    }
}
