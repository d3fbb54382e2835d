namespace Lumo;

/// <summary>An entry that shows its document's picture. The title stands in for a picture that doesn't come.</summary>
public sealed class EventNoticeButton : NoticeButton
{
    public override string Category => "Event";

    protected override IEnumerator<Wait> FormatTitle()
    {
        var download = PictureCache.Load(DocumentContent.BannerURL);
        yield return download;
        SpriteBanner = download.Sprite;
        Object.Need<Image>("ImageTitle").ShowBanner(SpriteBanner);
        Object.Need("TextTitle").Active = SpriteBanner is null;
    }
}
