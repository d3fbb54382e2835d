using Plexon;

namespace Lumo;

/// <summary>
/// Who plays, as the platform knows it: a guest or the owner of an account, the key and the token that go along with
/// every command to the game server.
/// </summary>
public sealed class DorvAuthApi
{
    static readonly Dictionary<LoginType, AuthProvider> Providers = new()
    {
        [LoginType.NONE] = AuthProvider.AuthProviderFirst,
        [LoginType.GUEST_LOGIN] = AuthProvider.AuthProviderGuest,
        [LoginType.DORV_LOGIN] = AuthProvider.AuthProviderDorv,
    };

    readonly DorvLogAnalysisApi _logAnalysisApi = DorvLogAnalysisApi.CreateApi();
    readonly DorvPushApi _pushApi = DorvPushApi.CreateApi();
    readonly AuthManager _authManager = AuthManager.getInstance()
        ?? throw new InvalidOperationException("There is no sign-in manager.");

    public enum LoginType
    {
        NONE = 0,
        GUEST_LOGIN = 1,
        DORV_LOGIN = 2,
    }

    /// <summary>The platform's key for the player; empty before sign-in.</summary>
    public static string MID => CreateApi()._authManager.getUserKey() ?? "";

    /// <summary>How the player signed in, as <see cref="AppDefine.AuthProvider"/> counts it.</summary>
    public static int ProviderID => (int)CreateApi()._authManager.getProviderId();

    public static bool IsGuest => ProviderID == (int)AppDefine.AuthProvider.GUEST;

    /// <summary>The platform's proof for the game server that it is the player; empty before sign-in.</summary>
    public static string AccessToken => CreateApi()._authManager.getAccessToken() ?? "";

    /// <summary>The key of the account with which the player signed in.</summary>
    public string ProviderKey => _authManager.getProviderKey() ?? "";

    public bool IsAuthorized => _authManager.isAuthorized();

    /// <summary>Set by the caller during a sign-in. The hub then skips its pause and resume handling.</summary>
    public bool IsAuthorizing { get; set; }

    public bool IsAccessTokenExist => AccessToken.Length > 0;

    /// <summary>Whether the token still holds, by the game server's clock; this device's plays no part.</summary>
    public bool IsAccessTokenAvailable => ExpireTime > NowTimeStamp;

    /// <summary>When the token expires, in seconds since 1970 like <see cref="NowTimeStamp"/>.</summary>
    public long ExpireTime => _authManager.getAccessTokenExpireTime();

    public static long NowTimeStamp => (long)(Common.Inst.Data.ServerTime - DateTime.UnixEpoch).TotalSeconds;

    public static DorvAuthApi CreateApi() => PlatformApis.Get<DorvAuthApi>();

    /// <param name="callback">Told whether it succeeded, and the SDK's code.</param>
    public void Login(LoginType type, Action<bool, int> callback)
    {
        _authManager.signIn(Providers[type], (isSuccess, error) =>
        {
            Log.Info($"AuthManager {type}: {isSuccess}");
            if (!isSuccess)
                _logAnalysisApi.SendFailure("Authorization-Login", error);
            callback(isSuccess, error?.getCode() ?? 0);
        });
    }

    /// <summary>Has the token renewed.</summary>
    public void Refresh(Action<bool> callback)
    {
        Log.Info("Refresh.");
        _authManager.refresh(
            (isSuccess, error) =>
            {
                Log.Info($"Refresh access token: {isSuccess}");
                if (!isSuccess)
                    _logAnalysisApi.SendFailure("Authorization-Refresh", error);
                callback(isSuccess);
            }
        );
    }

    /// <summary>From now on each sign-in and each new token is shown to the game server, and push is set up.</summary>
    /// <param name="callback">Gets the reply when the game server has accepted the player.</param>
    public void SetCredentialsChangedCallback(Action<DBResult> callback) =>
        _authManager.setCredentialsChangedCallback(
            (isSignedIn, _, _, _, _) =>
            {
                Log.Info($"認証情報が更新されました: {isSignedIn}");
                if (isSignedIn)
                    PresentPlayer(callback);
            }
        );

    /// <summary>Answers the SDK when it asks whether a returning guest begins anew.</summary>
    public void SetAuthResetGuestUserHandler(bool shouldResetGuestUser) =>
        _authManager.setAuthResetGuestUserHandler(answer => answer(shouldResetGuestUser));

    /// <summary>A guest who signs in to an account that has played before goes on with the account's game.</summary>
    public void SetAuthUserDataMigarationOptionHandler() =>
        _authManager.setAuthUserDataMigrationOptionHandler(static answer =>
            answer(AuthUserDataMigrationOption.AuthLoadExistingUserData)
        );

    void PresentPlayer(Action<DBResult> callback)
    {
        SequentialKpiData.Send(SequentialValue.SDK_VERIFY_S);
        NetManager.Inst.PlexonApi.Authorization(callback);
        _pushApi.Initialize();
    }
}
