using Plexon;
using static Plexon.QZNoticeServiceType;

namespace Lumo;

/// <summary>The platform's notices, updates and maintenance among them, and its boards with documents.</summary>
public sealed class DorvNoticeApi
{
    static readonly QZNoticeServiceType[] ForcedTargetTypes = [QZNoticeForceUpdate, QZNoticeMaintenance];
    static readonly QZNoticeServiceType[] AllTargetTypes =
    [
        QZNoticeForceUpdate,
        QZNoticeMaintenance,
        QZNoticeUpdate,
        QZNoticePage,
        QZNoticeSystem,
    ];

    readonly DorvLogAnalysisApi _logAnalysisApi = DorvLogAnalysisApi.CreateApi();
    readonly QZNoticeService _noticeService = PlatformApis.FindService<QZNoticeService>();

    /// <summary>Whether a notice is on the screen.</summary>
    public bool IsDorvNoticeDisplay => OpenDialog.Exists();

    /// <summary>The player may play during maintenance and has been told so. The hub clears this at each pause.</summary>
    public bool HasCheckedWhiteListUser { get; set; }

    public bool IsWhiteListUser => _noticeService.isWhiteListUser();

    /// <summary>The notice that is on the screen. It may go with its scene.</summary>
    internal BaseDialog? OpenDialog { get; set; }

    /// <summary>The title screen shows all kinds of notice; elsewhere only forced updates and maintenance.</summary>
    static QZNoticeServiceType[] TargetTypes =>
        SceneChanger.Inst.CurrentName == AppDefine.SceneName.Title ? AllTargetTypes : ForcedTargetTypes;

    public static DorvNoticeApi CreateApi() => PlatformApis.Get<DorvNoticeApi>();

    public void GetInfoDisplayer(bool isRequestToServer, InfoDisplayer.Callback callback) =>
        GetNotice(isRequestToServer, TargetTypes, nameof(GetInfoDisplayer), callback);

    /// <summary>The check before each command to the game server: an update or maintenance keeps it from being sent.</summary>
    public void GetInfoDisplayerInConnectingGameServer(InfoDisplayer.Callback callback) =>
        GetNotice(isRequestToServer: true, ForcedTargetTypes, nameof(GetInfoDisplayerInConnectingGameServer), callback);

    public void ShowHelpBoard() => ShowBoard(QZNoticeServiceBoardCategory.QZNoticeBoardHelp, "", "HELP");

    public void ShowEbizRulesBoard() =>
        ShowBoard(QZNoticeServiceBoardCategory.QZNoticeBoardTerms, "VESKU_ebiz_rules", "特定商取引法の表記");

    public void ShowSettlementBoard() =>
        ShowBoard(QZNoticeServiceBoardCategory.QZNoticeBoardTerms, "PELMO_sikin", "資金決済法に基づく表示");

    void ShowBoard(QZNoticeServiceBoardCategory category, string documentID, string title) =>
        _noticeService.showBoard(category, documentID, title);

    void GetNotice(
        bool isRequestToServer,
        QZNoticeServiceType[] types,
        string operation,
        InfoDisplayer.Callback callback
    ) => _noticeService.getNotice(isRequestToServer, types, (isSuccess, payload, error) =>
        {
            if (!isSuccess)
                _logAnalysisApi.SendFailure(operation, error);
            callback(isSuccess, isSuccess ? InfoDisplayer.CreateDisplayer(payload) : null);
        });
}
