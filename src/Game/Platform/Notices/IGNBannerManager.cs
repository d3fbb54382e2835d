namespace Lumo;

/// <summary>Shows the platform's banners.</summary>
public sealed class IGNBannerManager : Component
{
    public enum BannerDisplayType
    {
        INTERSTITIAL = 0,
        DIALOG = 1,
    }

    public IEnumerator<Wait> DisplayBanner(BannerDisplayType type, string viewID) => NotBuilt.Steps();
}
