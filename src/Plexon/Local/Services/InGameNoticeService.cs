using Category = Plexon.NewDocumentCountWithCategory.Category;

namespace Plexon.Local;

/// <summary>The game's notice board, its banners and the count of what is new on it.</summary>
sealed class InGameNoticeService(LocalPlatform platform) : Service(ServiceType.ServiceInGameNotice)
{
    static readonly IGNDocumentCategory[] All = Enum.GetValues<IGNDocumentCategory>();
    static readonly TimeSpan Fresh = TimeSpan.FromDays(7);

    readonly EditedFile<BoardFile> _file = new(Path.Combine(platform.Settings.ContentFolder, "platform", "board.json"));

    public Task<IGNFetchedInfo> FetchInfo()
    {
        var counts = Count(All);
        var info = new IGNFetchedInfo { NewDocumentCountList = counts };
        info.AllNewDocumentCount = counts.Sum(count => count.NewCount);
        return Task.FromResult(info);
    }

    /// <summary>Newcomers see none on their first day: the game itself is new to them.</summary>
    public Task<IGNBannerInfoList> GetBanners(string? viewId)
    {
        var banners = new IGNBannerInfoList();
        if (platform.Store.State.Began?.Date != platform.Now.Date)
            banners.AddRange(
                _file
                    .Content.Banners.Where(banner => banner.View == viewId && OpeningOf(banner) is not null)
                    .Select(AsRecord)
            );
        return Task.FromResult(banners);
    }

    public Task<IGNDocumentList> GetDocumentList(long nextSeq) => GetDocumentList(nextSeq, All);

    /// <summary>The newest first. The board is short, so there is one page only.</summary>
    public Task<IGNDocumentList> GetDocumentList(long nextSeq, IGNDocumentCategory[] categoryTypeList)
    {
        var page = new IGNDocumentList();
        if (nextSeq == 0)
            page.DocumentList.AddRange(Open(categoryTypeList).OrderByDescending(one => one.Opening).Select(AsRecord));
        return Task.FromResult(page);
    }

    public Task<NewDocumentCountWithCategoryList> GetDocumentNewCountList() => GetDocumentNewCountList(All);

    public Task<NewDocumentCountWithCategoryList> GetDocumentNewCountList(IGNDocumentCategory[] categoryTypeList) =>
        Task.FromResult(Count(categoryTypeList));

    IEnumerable<(Document Document, DateTime Opening)> Open(params IGNDocumentCategory[] categories) =>
        from document in _file.Content.Documents
        where categories.Contains((IGNDocumentCategory)document.Category)
        let opening = OpeningOf(document)
        where opening is not null
        select (document, opening.Value);

    DateTime? OpeningOf(Posting posting) => posting.OpeningAt(platform.Now, platform.Store.State.Began);

    bool IsNew(DateTime opening) => platform.Now - opening < Fresh;

    NewDocumentCountWithCategoryList Count(IGNDocumentCategory[] categories)
    {
        var counts = new NewDocumentCountWithCategoryList();
        foreach (var category in categories)
            counts.Add(
                new()
                {
                    Category = (Category)category,
                    CategoryString = $"{(Category)category}",
                    NewCount = Open(category).Count(one => IsNew(one.Opening)),
                }
            );
        return counts;
    }

    IGNBannerInfo AsRecord(Banner banner) =>
        new()
        {
            NoticeId = banner.Id,
            ViewId = banner.View,
            ContentUrl = platform.Server.PictureUrl(banner.Picture),
            Weight = banner.Weight,
        };

    IGNDocumentContent AsRecord((Document, DateTime) open)
    {
        var (document, opening) = open;
        var time = new DateTimeOffset(opening).ToUnixTimeMilliseconds();
        return new()
        {
            DocumentId = document.Id,
            Registered = time,
            Updated = time,
            Open = time,
            FmtRegistered = $"{opening:yyyy/MM/dd}",
            NewBadge = IsNew(opening),
            Title = document.Title,
            Content = platform.ReadPage("documents", document.Id),
            DocumentCategory = $"{document.Category}",
            ListDisplayType = document.Banner is null ? "text" : "banner1",
            BannerImageUrl1 = document.Banner is { } picture ? platform.Server.PictureUrl(picture) : null,
            LinkType = "detailType",
        };
    }
}
