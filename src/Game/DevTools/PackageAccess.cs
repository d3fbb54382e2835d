using Tamrin.Ralto.AssetBundles;

namespace Lumo;

/// <summary>Brings a developer's scene, which may be the first of all, to the packages and master data without the title.</summary>
public static class PackageAccess
{
    static bool IsOpen => AssetBundleManager.Instance.IsInitialized && Data.AllCharacterBaseDataList.Count > 0;

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Signs in as a guest if nobody is signed in.</summary>
    public static IEnumerator<Wait> Open()
    {
        if (IsOpen)
            yield break;
        bool? hasStarted = null;
        PlexonInitializer.CreateInitializer().Initialize((success, _) => hasStarted = success);
        yield return Wait.Until(() => hasStarted is not null);
        NetManager.Inst.Title.GetStartCode();
        yield return Wait.While(static () => NetManager.Inst.IsLoading);
        var auth = DorvAuthApi.CreateApi();
        if (!auth.IsAccessTokenExist || !auth.IsAccessTokenAvailable)
        {
            var isFinished = false;
            auth.Login(DorvAuthApi.LoginType.GUEST_LOGIN, (_, _) => isFinished = true);
            yield return Wait.Until(() => isFinished);
        }
        NetManager.Inst.Title.GetAssetBundleInfo(static result =>
            App.Environment.SetAssetBundleVersion(result.GetValue("ASSETBUNDLE_VERSION", ""))
        );
        NetManager.Inst.Title.GetMasterData();
        yield return Wait.While(static () => NetManager.Inst.IsLoading);
        AssetBundleManager.Instance.SetSourceAssetBundleURL(App.Environment.SourceAssetBundleURL);
        yield return Common.Inst.Start(Common.Inst.InitAssetBundleManager());
    }
}
