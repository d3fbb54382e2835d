/*
 * Fetches the platform's banners for a view and shows them in turn, as interstitials or in
 * dialogs. DisplayBanner decides whether it is time, loads the list and starts the routine for the
 * wanted type. Both routines load a picture, open a popup and wait for it before they go on. Only
 * the interstitials use the list of banners hidden for today, which is read from the app data at
 * the start and saved at the end.
 */
using Plexon;

namespace Lumo;

/// <summary>Shows the platform's banners, one after the other: once a run, and again on each new day.</summary>
public sealed class IGNBannerManager : Component
{
    const string PathInterstitial = "Screens/InGameNotice/IGNInterstitialBanner";
    const string PathDialog = "Dialogs/IGNBannerDialog";

    public enum BannerDisplayType
    {
        INTERSTITIAL = 0,
        DIALOG = 1,
    }

    public IEnumerator<Wait> DisplayBanner(BannerDisplayType type, string viewID)
    {
        var notToday = NotDisplayTodayBannerIDList.CreateFromJson(Common.Inst.AppData.NotDisplayTodayBannerIDListJson);
        // Goes on if this startup is still to show its information or if the day has changed;
        // either one is enough.
        if (!Common.Inst.ShowInformationThisStartup && !notToday.HasSpannedDays())
            yield break;
        notToday.UpdateIfNeeded();
        // Held until this iterator ends, early exits included.
        using var busy = new Busy();
        // Waited for only so that it is finished before the banners are requested; its result
        // isn't read here.
        yield return new NoticeRequest<NewDocumentCountWithCategoryList>(static (api, take) => api.FetchInfo(take));
        var banners = new NoticeRequest<IGNBannerInfoList>((api, take) => api.GetBanners(viewID, take));
        yield return banners;
        // Without a list, nothing is shown and nothing is saved.
        if (banners.List is not { } list)
            yield break;
        yield return Start(
            type == BannerDisplayType.DIALOG ? DisplayIGNBannerDialog(list) : DisplayInterstitialBanner(list, notToday)
        );
    }

    /// <summary>The heaviest first. One whose picture doesn't come is passed over.</summary>
    static IEnumerator<Wait> DisplayInterstitialBanner(IGNBannerInfoList banners, NotDisplayTodayBannerIDList notToday)
    {
        // Weights of 10, 30 and 20 are shown as 30, 20, 10; equal weights keep the platform's
        // order.
        foreach (var banner in banners.OrderByDescending(static one => one.getWeight()).ToList())
        {
            var noticeID = $"{banner.getNoticeId()}";
            // Checked before the download, so a hidden banner costs no loading.
            if (notToday.Contains(noticeID))
                continue;
            var download = PictureCache.Load(banner.getContentUrl() ?? "");
            yield return download;
            if (download.Sprite is not { } picture)
                continue;
            var popup = new HomeDialog
            {
                IsUnasked = true,
                Mode = AppDefine.DisplayMode.INFORMATION,
                Center = null,
            };
            // The callback only adds the id to the list in memory.
            yield return popup.Open<IGNInterstitialBanner>(PathInterstitial, shown =>
                shown.Initialize(picture, hideForToday: () => notToday.Add(noticeID))
            );
        }
        // Saved once, after the last banner, which stores all the choices of this round together.
        Common.Inst.AppData.NotDisplayTodayBannerIDListJson = notToday.ToJson();
        Common.Inst.SaveAppData();
    }

    /// <summary>The lightest first, and none can be sent away for the day.</summary>
    static IEnumerator<Wait> DisplayIGNBannerDialog(IGNBannerInfoList banners)
    {
        // The opposite order to the interstitials: 10, 30 and 20 are shown as 10, 20, 30.
        foreach (var banner in banners.OrderBy(static one => one.getWeight()).ToList())
        {
            var download = PictureCache.Load(banner.getContentUrl() ?? "");
            yield return download;
            if (download.Sprite is not { } picture)
                continue;
            var popup = new HomeDialog { IsUnasked = true, Mode = AppDefine.DisplayMode.INFORMATION };
            yield return popup.Open<IGNBannerDialog>(PathDialog, dialog => dialog.Initialize(picture));
        }
    }
}
