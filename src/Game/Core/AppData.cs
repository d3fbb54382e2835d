using System.Xml.Serialization;

namespace Lumo;

/// <summary>The app's settings on this device. They are kept as XML, whose elements follow the order of the properties.</summary>
public sealed class AppData
{
    public const int BGM_VOLUME_DEFAULT = 70;
    public const int SE_VOLUME_DEFAULT = 100;

    /// <summary>The platform's key for the player.</summary>
    public string MID { get; set; } = "";
    public AppDefine.AuthProvider ProviderID { get; set; } = AppDefine.AuthProvider.GUEST;

    /// <summary>Tells this installation from all others.</summary>
    public string UUID { get; set; } = "";

    /// <summary>When the player last asked not to see the notices again that day.</summary>
    public string NotDisplayingNoticeTime { get; set; } = DateText.Format(DateTime.MinValue);

    /// <summary>When the home screen first opened on the latest day that it was opened.</summary>
    public string HomeLoginTime { get; set; } = DateText.Format(DateTime.MinValue);
    public string? NotDisplayTodayBannerIDListJson { get; set; }
    public int SoundBGM { get; set; } = BGM_VOLUME_DEFAULT;
    public int SoundSE { get; set; } = SE_VOLUME_DEFAULT;

    /// <summary>The opening has been seen once and may be skipped.</summary>
    public bool IsShowOpening { get; set; }
    public bool ShowRankingNotice { get; set; }

    /// <summary>The version of the asset packages that are all on this device.</summary>
    public string AssetBundleVersion { get; set; } = "";
    public int MasterDataVersion { get; set; }

    /// <summary>
    /// The version that is being downloaded. It isn't kept, so a download that was broken off begins again at the next start.
    /// </summary>
    [XmlIgnore]
    public string? NewAssetBundleVersion { get; set; }

    /// <summary>Sets the values of a first run. <see cref="IsShowOpening"/> and <see cref="MasterDataVersion"/> stay.</summary>
    public void Initialize()
    {
        MID = "";
        ProviderID = AppDefine.AuthProvider.GUEST;
        UUID = Guid.NewGuid().ToString();
        NotDisplayingNoticeTime = HomeLoginTime = DateText.Format(DateTime.MinValue);
        NotDisplayTodayBannerIDListJson = "";
        SoundBGM = BGM_VOLUME_DEFAULT;
        SoundSE = SE_VOLUME_DEFAULT;
        ShowRankingNotice = false;
        AssetBundleVersion = "";
    }

    /// <summary>
    /// Whether the notice board opens by itself: on a day's first visit to the home, and once a run after that unless
    /// the player has ticked it off for today.
    /// </summary>
    public bool GetShowInformationBySpanningDays()
    {
        var now = Common.Inst.Data.ServerTime;
        if (!DateText.TryParse(HomeLoginTime, out var lastLogin))
            Log.Error("ホームログイン時間のパースに失敗");
        if (lastLogin < now.Date)
        {
            HomeLoginTime = DateText.Format(now);
            Common.Inst.SaveAppData();
            return true;
        }
        if (!DateText.TryParse(NotDisplayingNoticeTime, out var refusal))
        {
            Log.Error("過去に記録した日付のパースに失敗");
            NotDisplayingNoticeTime = DateText.Format(now);
            Common.Inst.SaveAppData();
            return true;
        }
        return refusal < now.Date && Common.Inst.ShowInformationThisStartup;
    }
}
