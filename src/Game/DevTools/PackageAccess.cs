namespace Lumo;

/// <summary>
/// Gives a developer's scene what the title and the home would have loaded: an account, the list of packages, master
/// data and the characters' shared motions.
/// </summary>
public static class PackageAccess
{
    static Routine? _opening;
    static bool _isClosed;

    static bool IsOpen =>
        !_isClosed && CharacterResourceManager.Inst.IsBaseAnimatorsLoaded && Data.AllCharacterBaseDataList.Count > 0;

    static DataAdapter Data => Common.Inst.Data;

    static TitleControllerAccessor Title => NetManager.Inst.Title;

    /// <summary>Signs in as a guest if nobody is signed in. Whoever asks meanwhile waits for the same sign-in.</summary>
    public static Routine Open() =>
        _opening is { HasEnded: false } ? _opening : _opening = Common.Inst.Start(SignInAndLoad());

    /// <summary>Has the next scene sign in anew, since the account is gone.</summary>
    public static void Close() => _isClosed = true;

    static IEnumerator<Wait> SignInAndLoad()
    {
        if (IsOpen)
            yield break;
        bool? hasStarted = null;
        PlexonInitializer.CreateInitializer().Initialize((success, _) => hasStarted = success);
        yield return Wait.Until(() => hasStarted is not null);
        yield return ServerCall.SendQuietly(Title.GetStartCode());
        yield return Common.Inst.Start(SignIn());
        Title.GetAssetBundleInfo(static result => TakeVersion(result.GetValue("ASSETBUNDLE_VERSION", "")));
        yield return ServerCall.SendQuietly(Title.GetMasterData());
        AssetBundleManager.Instance.SetSourceAssetBundleURL(App.Environment.SourceAssetBundleURL);
        yield return Common.Inst.InitAssetBundleManager();
        yield return CharacterResourceManager.Inst.LoadBaseAnimators();
        _isClosed = false;
    }

    static IEnumerator<Wait> SignIn()
    {
        var auth = DorvAuthApi.CreateApi();
        if (!auth.IsAccessTokenExist || !auth.IsAccessTokenAvailable)
        {
            var isFinished = false;
            auth.Login(DorvAuthApi.LoginType.GUEST_LOGIN, (_, _) => isFinished = true);
            yield return Wait.Until(() => isFinished);
        }
        // The ranking knows the own row by it.
        Common.Inst.AppData.MID = DorvAuthApi.MID;
        var hasAccount = false;
        yield return ServerCall.SendQuietly(Title.CheckAccount((isUser, _) => hasAccount = isUser));
        if (hasAccount)
            Title.UpdateAccount(static _ => { });
        else
            Title.CreateAccount(static _ => { });
    }

    /// <summary>Adopts the server's package version: it refuses commands that carry another.</summary>
    static void TakeVersion(string version)
    {
        Common.Inst.AppData.AssetBundleVersion = version;
        App.Environment.SetAssetBundleVersion(version);
    }
}
