using System.Numerics;

namespace Lumo;

/// <summary>A picture on its way from an address; a routine can wait for it.</summary>
public sealed class PictureDownload : Wait
{
    readonly string _address;
    Download? _download;

    internal PictureDownload(string address) => (_address, _download) = (address, new Download(address));

    public override bool IsOver
    {
        get
        {
            if (_download is { IsOver: true })
            {
                Sprite = Read(_download);
                Cancel();
            }
            return _download is null;
        }
    }

    /// <summary>The whole picture, with its pivot at the lower left. None before the end, and after a failure.</summary>
    public Sprite? Sprite { get; private set; }

    internal void Cancel()
    {
        _download?.Dispose();
        _download = null;
    }

    Sprite? Read(Download download)
    {
        if (download.Error is null && Texture.Read(download.Bytes) is { } texture)
            return new Sprite("", texture, new Rect(0, 0, texture.Width, texture.Height), Vector2.Zero, default);
        Log.Warning($"no picture from {_address}: {download.Error ?? "it can't be read"}");
        return null;
    }
}
