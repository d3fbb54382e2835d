using System.Numerics;

namespace Lumo;

/// <summary>Shows one picture from an address, in its own size.</summary>
public sealed class ImageDisplayDialog : BaseDialog
{
    public const string pathDialog = "Dialogs/ImageDisplayDialog";

    string _url = "";

    /// <summary>Where the picture appears, within the template's scroll view.</summary>
    public Image Banner { get; set; } = null!;

    public IEnumerator<Wait> Initialize(string url)
    {
        _url = url;
        yield return Start(ChangeImage());
    }

    /// <summary>Without a picture the frame stays empty.</summary>
    public IEnumerator<Wait> ChangeImage()
    {
        using var download = new Download(_url);
        yield return download;
        if (download.Error is { } error)
        {
            Log.Warning($"no picture from {_url}: {error}");
            yield break;
        }
        if (Texture.Read(download.Bytes) is not { } texture)
        {
            Log.Warning($"no picture from {_url}: it can't be read");
            yield break;
        }
        Banner.Sprite = new Sprite("", texture, new Rect(0, 0, texture.Width, texture.Height), Vector2.Zero, default);
        Banner.SetNativeSize();
    }
}
