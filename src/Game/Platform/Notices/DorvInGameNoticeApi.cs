using Plexon;

namespace Lumo;

/// <summary>Asks for what the game's own notice board and banners show. Each request is answered once.</summary>
public sealed class DorvInGameNoticeApi
{
    readonly DorvLogAnalysisApi _logAnalysisApi = DorvLogAnalysisApi.CreateApi();
    readonly InGameNoticeService _IGNService = PlatformApis.FindService<InGameNoticeService>();

    public static DorvInGameNoticeApi CreateApi() => PlatformApis.Get<DorvInGameNoticeApi>();

    /// <summary>Counts the new documents of each category.</summary>
    public void FetchInfo(Action<bool, NewDocumentCountWithCategoryList?> callback) =>
        _IGNService.fetchInfo(
            (isSuccess, info, error) => Answer("FetchInfo", isSuccess, info?.getNewDocumentCountList(), error, callback)
        );

    /// <param name="viewID">Where the banners show; "popup" is the home screen's start.</param>
    public void GetBanners(string viewID, Action<bool, IGNBannerInfoList?> callback) =>
        _IGNService.getBanners(viewID, (isSuccess, banners, error) =>
            Answer("GetBanners", isSuccess, banners, error, callback)
        );

    /// <summary>A page of documents of all categories.</summary>
    public void GetDocumentList(int offset, Action<bool, IGNDocumentContentList?> callback) =>
        _IGNService.getDocumentList(offset, (isSuccess, page, error) =>
            Answer("GetDocumentList", isSuccess, page?.getDocumentList(), error, callback)
        );

    /// <summary>The first page of documents of some categories.</summary>
    public void GetDocumentListWithCategories(
        IReadOnlyList<IGNDocumentCategory> categories,
        Action<bool, IGNDocumentContentList?> callback
    ) =>
        _IGNService.getDocumentList(0, [.. categories], (isSuccess, page, error) =>
            Answer("GetDocumentListWithCategories", isSuccess, page?.getDocumentList(), error, callback)
        );

    void Answer<T>(string operation, bool isSuccess, T? list, Error? error, Action<bool, T?> callback)
        where T : class
    {
        if (!isSuccess)
            _logAnalysisApi.SendFailure($"IGN-{operation}", error);
        callback(isSuccess, list);
    }
}
