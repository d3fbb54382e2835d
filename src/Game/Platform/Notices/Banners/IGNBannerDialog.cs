namespace Lumo;

/// <summary>A banner in a window, which scrolls if the picture is too tall.</summary>
public sealed class IGNBannerDialog : BaseDialog
{
    public Image ImageBanner { get; set; } = null!;

    public void Initialize(Sprite picture) => ImageBanner.ShowBanner(picture);
}
