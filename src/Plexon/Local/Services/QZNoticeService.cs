namespace Plexon.Local;

/// <summary>
/// The platform's notices. They lie in the world's "notices.json", which may be edited while the game runs, and are
/// answered from memory, because the game asks before every command.
/// </summary>
sealed class QZNoticeService : Service
{
    readonly LocalPlatform _platform;
    readonly EditedFile<NoticeFile> _file;

    public QZNoticeService(LocalPlatform platform)
        : base(ServiceType.ServiceQEV)
    {
        _platform = platform;
        var path = Path.Combine(platform.Settings.WorldFolder, "notices.json");
        var sample = Path.Combine(platform.Settings.ContentFolder, "platform", "notices.json");
        if (!File.Exists(path) && File.Exists(sample))
            WholeFile.Write(path, File.ReadAllBytes(sample));
        _file = new EditedFile<NoticeFile>(path);
    }

    HashSet<long> Read => _platform.Store.State.ReadNotices;

    public string ModuleVersion() => "1.0.0";

    public Task<NotificationPayload> GetNotice(bool isRequestToServer) => Task.FromResult(Payload());

    public Task<NotificationPayload> GetNotice(bool isRequestToServer, QZNoticeServiceType[] noticeTypeList) =>
        Task.FromResult(Payload(noticeTypeList));

    /// <summary>The notices of the wanted kinds; of every kind if none is named.</summary>
    public NotificationPayload Payload(QZNoticeServiceType[]? kinds = null)
    {
        var payload = new NotificationPayload { AppInfo = new() { MarketAppLink = _file.Content.Store } };
        foreach (var notice in _file.Content.Notices)
        {
            if (!notice.Shown || Read.Contains(notice.Id) || kinds?.Contains((QZNoticeServiceType)notice.Kind) == false)
                continue;
            payload.NotificationInfoList.Add(notice.AsRecord());
            payload.IsForceUpdate |= notice.Kind == NoticeKind.ForceUpdate;
            payload.IsMaintenance |= notice.Kind == NoticeKind.Maintenance;
        }
        payload.AddedNoticesCount = payload.NotificationInfoList.Count;
        return payload;
    }

    /// <summary>Always empty: the game's banners come from its notice board.</summary>
    public Task<NotificationBannerInfoList> GetBanners(string? viewId) =>
        Task.FromResult(new NotificationBannerInfoList());

    public void MarkNotificationRead(long notificationId) =>
        _platform.Store.Change(state => state.ReadNotices.Add(notificationId));

    public bool IsWhiteListUser() =>
        _file.Content.AllowList.Contains("*") || _file.Content.AllowList.Contains(_platform.Auth.UserKey ?? "");

    public void ShowBoard(QZNoticeServiceBoardCategory category, string? documentId, string? boardTitle)
    {
        var name = string.IsNullOrEmpty(documentId) ? $"{category}" : documentId;
        _platform.Player.ShowBoard(boardTitle ?? "", _platform.ReadPage("boards", name));
    }

    /// <summary>Does nothing: the local platform has no other hosts.</summary>
    public void AddValidUserHosts(StringList hostList) { }
}
