namespace Lumo;

public sealed partial class Common
{
    /// <summary>The list of packages has been loaded since the app started.</summary>
    public bool InitializedAssetBundleManager { get; private set; }

    /// <summary>Loads the list of packages. After each failure it shows an error and tries again.</summary>
    public Routine InitAssetBundleManager() => Start(LoadPackageList());

    /// <summary>
    /// Shows that the account is locked. The dialog has no button, so the routine lasts until the scene ends.
    /// </summary>
    public Routine OpenInvalidUserDialog() => Start(ShowLockedAccount());

    /// <summary>
    /// Shows that a download could not be stored, above the cover between scenes too. The callback runs when the dialog
    /// has gone.
    /// </summary>
    public Routine OpenConfirmStorageDialog(Action? callback = null) => Start(ShowStorageError(callback));

    IEnumerator<Wait> LoadPackageList()
    {
        InitializedAssetBundleManager = false;
        while (!InitializedAssetBundleManager)
        {
            PlexonInitializer.FindServers();
            var load = AssetBundleManager.Initialize();
            yield return load;
            if (load.GetAsset<PackageManifest>() is { } manifest)
            {
                AssetBundleManager.DeleteUnusedAssetBundleFiles(manifest);
                InitializedAssetBundleManager = true;
            }
            else
                yield return Start(ShowPackageListError());
        }
    }

    IEnumerator<Wait> ShowPackageListError()
    {
        Log.Error("AssetBundle init NG");
        LoadingIconManager.Hide();
        var isOpen = true;
        ErrorDialogManager.Open(ErrorDialogManager.Type.CLOSE_ONLY, NetworkErrorCode, NetManager.NetworkError, _ =>
            isOpen = false
        );
        yield return Wait.While(() => isOpen);
    }

    static IEnumerator<Wait> ShowLockedAccount()
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.SS)
        {
            Title = "Invalid User",
            Content = "アカウントが無効の為ログインできません",
        };
        yield return Prompt.Open(DialogManager.DialogType.NONE, param);
    }

    static IEnumerator<Wait> ShowStorageError(Action? callback)
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S)
        {
            Content = "データのダウンロードに\n失敗しました\n\n空き容量を確認してください",
            AdjustContent = true,
            OnInit = static dialog =>
            {
                dialog.Object.SetLayer(Layer.Error);
                dialog.Object.Need<Canvas>().SortingOrder = AppDefine.SortOrder.FRONT;
            },
        };
        yield return Prompt.Open(DialogManager.DialogType.OK, param, "Dialogs/ConfirmDialog", isError: true);
        callback?.Invoke();
    }
}
