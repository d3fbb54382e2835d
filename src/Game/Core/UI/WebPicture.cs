namespace Lumo;

/// <summary>
/// Lets the image beside it show a picture from an address. Until the picture is there, and if it never comes, the
/// image shows its template's sprite. Only the last address counts, so a recycled row never gets an earlier row's picture.
/// </summary>
public sealed class WebPicture : Component
{
    Image _image = null!;
    Sprite? _placeholder;
    PictureDownload? _download;

    /// <summary>An empty address shows the template's sprite.</summary>
    public void Show(string address)
    {
        Show(_placeholder);
        if (address.Length > 0)
            _download = PictureCache.Load(address);
        TakeDownload();
    }

    /// <summary>Shows one of the game's own sprites in place of any address.</summary>
    public void Show(Sprite? sprite)
    {
        _download = null;
        _image.Sprite = sprite;
    }

    protected override void OnCreate()
    {
        _image = Object.Need<Image>();
        _placeholder = _image.Sprite;
    }

    protected override void OnLateUpdate() => TakeDownload();

    void TakeDownload()
    {
        if (_download is { IsOver: true })
            Show(_download.Sprite ?? _placeholder);
    }
}
