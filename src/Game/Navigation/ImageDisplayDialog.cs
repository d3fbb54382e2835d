namespace Lumo;

/// <summary>Shows one picture from an address, in its own size.</summary>
public sealed class ImageDisplayDialog : BaseDialog
{
    public const string pathDialog = "Dialogs/ImageDisplayDialog";

    string _url = "";

    /// <summary>Where the picture appears, within the template's scroll view.</summary>
    public Image Banner { get; set; } = null!;

    /// <summary>Opens the picture over home. Without an address nothing opens.</summary>
    public static void Show(string url)
    {
        if (url.Length > 0)
            new HomeDialog { Mode = AppDefine.DisplayMode.INFORMATION }.Open<ImageDisplayDialog>(pathDialog, dialog =>
                dialog.Start(dialog.Initialize(url))
            );
    }

    public IEnumerator<Wait> Initialize(string url)
    {
        _url = url;
        yield return Start(ChangeImage());
    }

    /// <summary>Downloads the picture and shows it. If that fails, the dialog stays empty.</summary>
    public IEnumerator<Wait> ChangeImage()
    {
        var download = PictureCache.Load(_url);
        yield return download;
        if (download.Sprite is null)
            yield break;
        Banner.Sprite = download.Sprite;
        Banner.SetNativeSize();
    }
}
