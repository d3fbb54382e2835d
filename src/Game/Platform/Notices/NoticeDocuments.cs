using Plexon;

namespace Lumo;

/// <summary>What the board's entries, the details and the gacha's banners read from a document.</summary>
static class NoticeDocuments
{
    extension(IGNDocumentContent document)
    {
        public string BannerURL => document.getBannerImageUrl1() ?? document.getBannerImageUrl2() ?? "";

        /// <summary>When the document appeared, or none if its number is no date.</summary>
        public DateTimeOffset? OpenTime
        {
            get
            {
                var open = document.getOpen();
                var isDate =
                    open >= DateTimeOffset.MinValue.ToUnixTimeMilliseconds()
                    && open <= DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();
                return isDate ? DateTimeOffset.FromUnixTimeMilliseconds(open).ToLocalTime() : null;
            }
        }
    }

    /// <summary>Shows a picture at its own size. Without one the image shows nothing.</summary>
    public static void ShowBanner(this Image image, Sprite? banner)
    {
        image.Sprite = banner;
        image.Enabled = banner is not null;
        if (banner is not null)
            image.SetNativeSize();
    }
}
