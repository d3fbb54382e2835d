namespace Lumo;

public sealed partial class Title
{
    /// <summary>What has to be free on the device before packages are fetched.</summary>
    const int NeededStorageMb = 9;

    /// <summary>Packages that are on their way together: one at a time, each of the hundreds would cost its frames.</summary>
    const int PackagesAtOnce = 16;

    readonly List<string> _assetBundleList = [];
    int _assetBundleListCount;
    int _shownDownload = -1;

    IEnumerator<Wait> CheckGameData()
    {
        _assetBundleList.Clear();
        var call = ServerCall.SendQuietly(NetManager.Inst.Title.GetAssetBundleInfo(TakeAssetBundleInfo));
        yield return call;
        if (call.Failed)
        {
            ChangeState(State.CHECK_GAME_DATA, isForce: true);
            yield break;
        }
        App.Environment.SetAssetBundleVersion(AppData.NewAssetBundleVersion ?? AppData.AssetBundleVersion);
        AssetBundleManager.Instance.SetSourceAssetBundleURL(App.Environment.SourceAssetBundleURL);
        yield return Common.Inst.InitAssetBundleManager();
        if (_assetBundleList.Count > 0)
        {
            ChangeState(State.DOWNLOAD_GAME_DATA);
            yield break;
        }
        TakeNewVersion();
        ChangeState(State.GET_USER_INFO);
    }

    /// <summary>Notes a new version and its packages. The version is saved only once all of them are downloaded.</summary>
    void TakeAssetBundleInfo(DBResult result)
    {
        var version = result.GetValue("ASSETBUNDLE_VERSION", "");
        if (version == AppData.AssetBundleVersion)
            return;
        AppData.NewAssetBundleVersion = version;
        foreach (var package in result.GetRows("ASSETBUNDLE_LIST"))
            _assetBundleList.Add(package.GetValue("NAME", ""));
    }

    IEnumerator<Wait> DownloadGameData()
    {
        SequentialKpiData.Send(SequentialValue.CDN_DOWNLOAD_S);
        yield return Start(DownLoadAssetBundle());
        SequentialKpiData.Send(SequentialValue.CDN_DOWNLOAD_E);
    }

    IEnumerator<Wait> DownLoadAssetBundle()
    {
        (_assetBundleListCount, _shownDownload) = (0, -1);
        var names = new Queue<string>(_assetBundleList);
        var loads = new Queue<AssetBundlePreloadOperation>();
        while (names.Count + loads.Count > 0)
        {
            if (StorageUtility.StorageAvailableMb() <= NeededStorageMb)
            {
                yield return Common.Inst.OpenConfirmStorageDialog(DownloadAgain);
                yield break;
            }
            // The next one sets out as soon as one has come.
            while (loads.Count < PackagesAtOnce && names.TryDequeue(out var name))
                loads.Enqueue(AssetBundleManager.Instance.PreloadAssetBundle(name));
            var load = loads.Dequeue();
            yield return load;
            if (load.IsError())
            {
                yield return Start(ReportDownloadError());
                yield break;
            }
            _assetBundleListCount++;
        }
        TakeNewVersion();
        ChangeState(State.GET_USER_INFO);
    }

    IEnumerator<Wait> ReportDownloadError()
    {
        yield return Common.Inst.InitAssetBundleManager();
        ErrorDialogManager.Inst.Open(
            ErrorDialogManager.Type.CLOSE_ONLY,
            nameof(ResultCode.SERVER_ERROR),
            "ネットワークエラーが発生しました\n通信環境が不安定です\n時間をおいて\nもう一度お試しください",
            _ => DownloadAgain()
        );
        yield return Wait.While(() => ErrorDialogManager.Inst.IsOpen);
    }

    /// <summary>Saves the new version, once its packages are all downloaded.</summary>
    static void TakeNewVersion()
    {
        if (AppData.NewAssetBundleVersion is not { } version)
            return;
        (AppData.AssetBundleVersion, AppData.NewAssetBundleVersion) = (version, null);
        Common.Inst.SaveAppData();
    }

    void DownloadAgain() => ChangeState(State.DOWNLOAD_GAME_DATA, isForce: true);
}
