using Plexon;

namespace Lumo;

/// <summary>Starts the SDK, once in a run of the app, and connects the game with what it offers.</summary>
public sealed class PlexonInitializer
{
    /// <summary>The funnel steps that lie before the SDK's start, and so are sent right after it.</summary>
    static readonly SequentialValue[] StepsSoFar =
    [
        SequentialValue.SPLASH,
        SequentialValue.INTRO_S,
        SequentialValue.INTRO_E,
        SequentialValue.SDK_INIT_S,
        SequentialValue.SDK_INIT_E,
    ];

    readonly PlexonConfiguration _config = new(GameInfo.ApplicationId);

    PlexonInitializer() { }

    public static bool Initialized => PlexonSDK.getInstance()?.isInitialized() ?? false;

    public static PlexonInitializer CreateInitializer() => new();

    /// <param name="callback">Told whether the SDK runs, and how to show what the platform has to say, if anything.</param>
    public void Initialize(InfoDisplayer.Callback callback)
    {
        Log.Info("Initialize SDK.");
        InitPlexonConfig();
        InitNetworkConfig();
        InitVirlConfig();
        InitPlexonSDK(callback);
    }

    void InitPlexonConfig() =>
        _config
            .setApplicationPhase(GameInfo.AppPhase)
            .setGcmProjectNumber(GameInfo.GcmProjectNumber)
            .setAllowAndroidInternalStorage(GameInfo.AllowInternalStorage)
            .setDebugLevel(GameInfo.AppDebugLevel)
            .setOffLineMode(GameInfo.OfflineMode)
            .setUILanguage(GameInfo.Language)
            .setQZNoticeTimeoutSeconds(GameInfo.NoticeTimeoutSeconds)
            .setDorvAdapterTimeoutSeconds(GameInfo.DorvAdapterTimeoutSeconds);

    void InitNetworkConfig() =>
        _config
            .networkConfiguration()
            .setMaximumCacheSize(GameInfo.NetworkMaxCacheSizeInBytes)
            .setMaximumOperationNumber(GameInfo.NetworkMaxOperationNumber)
            .setTimeout(GameInfo.NetworkTimeoutSeconds);

    void InitVirlConfig() =>
        _config
            .virlConfiguration()
            .setProjectName(GameInfo.VirlProjectName)
            .setServerDomain(GameInfo.VirlServerDomain)
            .setServerPort(GameInfo.VirlServerPort)
            .setStabilityKey(GameInfo.VirlStabilityKey);

    void InitPlexonSDK(InfoDisplayer.Callback callback)
    {
        if (PlexonSDK.getInstance() is not { } sdk)
        {
            Log.Error("there is no SDK to start");
            callback(isSuccess: false, displayer: null);
        }
        else if (sdk.isInitialized())
            callback(isSuccess: true, displayer: null);
        else
            sdk.initialize(_config, (isSuccess, payload, _) =>
            {
                if (isSuccess)
                    Connect();
                else
                    Log.Error("初期化でエラーが発生");
                callback(isSuccess, InfoDisplayer.CreateDisplayer(payload));
            });
    }

    /// <summary>Asks where the servers are now: one that has started again may have another port.</summary>
    public static void FindServers()
    {
        if (PlexonSDK.getInstance() is not { } sdk || sdk.getSecureGameServerUrl() is not { } root)
            return;
        if (root == App.Environment.RootURL)
            return;
        App.Environment.SetRootURL(root);
        App.Environment.SetAssetBundleURL(sdk.getCdnServerUrl() ?? "");
        AssetBundleManager.Instance.SetSourceAssetBundleURL(App.Environment.SourceAssetBundleURL);
    }

    static void Connect()
    {
        Log.Info("初期化終了");
        FindServers();
        InitAuthManager();
        InitTallyoService();
    }

    static void InitAuthManager()
    {
        var auth = DorvAuthApi.CreateApi();
        auth.SetCredentialsChangedCallback(static _ => SequentialKpiData.Send(SequentialValue.SDK_VERIFY_E));
        auth.SetAuthResetGuestUserHandler(shouldResetGuestUser: false);
        auth.SetAuthUserDataMigarationOptionHandler();
    }

    static void InitTallyoService()
    {
        DorvKpiCollectApi.CreateApi().StartKpiCollect();
        foreach (var step in StepsSoFar)
            SequentialKpiData.Send(step);
    }
}
