using Plexon;

namespace Lumo;

/// <summary>A campaign's picture on the gacha's top page, beside an image and a button. A tap opens its notice.</summary>
public sealed class IGNGachaBanner : Component
{
    public IEnumerator<Wait> Initialize(IGNDocumentContent documentContent)
    {
        var download = PictureCache.Load(documentContent.BannerURL);
        yield return download;
        Object.Need<Image>().ShowBanner(download.Sprite);
        Object.Need<Button>().Clicked.Add(OpenDetailDialog);

        void OpenDetailDialog() =>
            new HomeDialog().Open<IGNDetailDialog>(IGNDetailDialog.PATH, dialog =>
                dialog.Initialize(documentContent, download.Sprite)
            );
    }
}
