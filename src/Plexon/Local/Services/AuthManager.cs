namespace Plexon.Local;

/// <summary>Signs the player in: as this machine's guest, or with the platform account that is kept on it.</summary>
sealed class AuthManager(LocalPlatform platform) : LocalObject
{
    /// <summary>
    /// How long a token is valid. The game refreshes it at every start, so only a long absence ends a sign-in.
    /// </summary>
    static readonly TimeSpan Lifetime = TimeSpan.FromDays(30);

    readonly Question<bool> _resetGuest = new(fallback: false, platform);
    readonly Question<AuthUserDataMigrationOption> _migrate = new(
        AuthUserDataMigrationOption.AuthLoadExistingUserData,
        platform
    );
    nint _credentialsChanged;
    bool _isAuthorizing;

    public static AuthManager? GetInstance() => LocalPlatform.RunningOrNone?.Auth;

    public string? UserKey => Current?.UserKey;
    public AuthProvider ProviderId => Current?.Provider ?? AuthProvider.AuthProviderNone;
    public string? ProviderKey => ProviderId == AuthProvider.AuthProviderDorv ? State.Account?.Key : UserKey;
    public string? ProviderToken => null;
    public long AccessTokenCreatedTime => Current?.Created ?? 0;
    public long AccessTokenExpireTime => Current?.Expires ?? 0;

    /// <summary>The token is computed on each read, so that none is stored in a file.</summary>
    public string? AccessToken =>
        Current is { } signIn
            ? $"{signIn.Expires}.{platform.Server.Sign("token", signIn.UserKey, $"{signIn.Expires}")}"
            : null;

    PlayerState State => platform.Store.State;
    SignIn? Current => State.SignIn;

    // Seconds since 1970 by the server's local time, without a time zone: the game reads that clock in the same way.
    long Now => (long)(platform.Now - DateTime.UnixEpoch).TotalSeconds;

    public bool IsAuthorized() => AccessTokenExpireTime > Now;

    public bool IsAuthorizing() => _isAuthorizing;

    public IEnumerable<AuthProvider> AvailableProviders() =>
        [AuthProvider.AuthProviderGuest, AuthProvider.AuthProviderDorv];

    public async Task SignIn(AuthProvider providerId)
    {
        if (!platform.Sdk.IsInitialized())
            throw Failure(
                Plexon.AuthManager.AuthManagerError.AuthManagerPlexonSDKNotInitializedError,
                "The SDK has not been started."
            );
        if (_isAuthorizing)
            throw Failure(
                Plexon.AuthManager.AuthManagerError.AuthManagerIsAuthorizingError,
                "A sign-in is under way already."
            );
        _isAuthorizing = true;
        try
        {
            // Two windows that were opened for the first time must not become two guests.
            platform.Store.Reread();
            if (providerId == AuthProvider.AuthProviderFirst)
                providerId = Current?.Provider ?? AuthProvider.AuthProviderGuest;
            var user = providerId switch
            {
                AuthProvider.AuthProviderGuest => await FindGuest(),
                AuthProvider.AuthProviderDorv => await FindAccountUser(),
                _ => throw Failure(AuthError.AuthProviderNotSupportedError, "There is no such way to sign in."),
            };
            State.SignIn = NewSignIn(providerId, user);
            platform.Store.Save();
            TellCredentials();
        }
        finally
        {
            _isAuthorizing = false;
        }
    }

    /// <summary>Signs a guest in without being asked by the game.</summary>
    internal void BeginAsGuest(string key) =>
        platform.Store.Change(state =>
            (state.Guest, state.SignIn) = (key, NewSignIn(AuthProvider.AuthProviderGuest, key))
        );

    public Task Refresh()
    {
        if (Current is not { } signIn)
            throw Failure(Plexon.AuthManager.AuthManagerError.AuthManagerNotAuthorizedError, "Nobody is signed in.");
        platform.Store.Change(state => state.SignIn = NewSignIn(signIn.Provider, signIn.UserKey));
        TellCredentials();
        return Task.CompletedTask;
    }

    public void SignOut()
    {
        platform.Store.Change(state => state.SignIn = null);
        TellCredentials();
    }

    public Task<string?> GetCookieStringForWeb() => Task.FromResult(UserKey is { } user ? $"plexon_user={user}" : null);

    public void HearCredentialsChanged(nint function) => _credentialsChanged = function;

    public void HearResetGuestUser(nint function) => _resetGuest.Function = function;

    public void HearUserDataMigration(nint function) => _migrate.Function = function;

    public static void AnswerResetGuestUser(nint manager, bool shouldResetGuestUser) =>
        LocalPlatform.Running.Auth._resetGuest.Answer(shouldResetGuestUser);

    public static void AnswerUserDataMigration(nint manager, AuthUserDataMigrationOption option) =>
        LocalPlatform.Running.Auth._migrate.Answer(option);

    /// <summary>The guest's user key. If there is an earlier guest, the game is asked whether to reset it.</summary>
    async Task<string> FindGuest()
    {
        if (State.Guest is not null && Current is null && await _resetGuest.Ask())
            State.Guest = null;
        return State.Guest ??= PlayerState.NewKey();
    }

    /// <summary>
    /// The account's user key. A new account takes over the guest's; for an existing one the game is asked which to
    /// keep.
    /// </summary>
    async Task<string> FindAccountUser()
    {
        var guest = ProviderId == AuthProvider.AuthProviderGuest ? UserKey : null;
        if (State.Account is not { } account)
            return TakeOver(new PlatformAccount(PlayerState.NewKey(), guest ?? PlayerState.NewKey()));
        if (guest is null)
            return account.UserKey;
        return await _migrate.Ask() switch
        {
            AuthUserDataMigrationOption.AuthMigrateCurrentUserData => TakeOver(account with { UserKey = guest }),
            AuthUserDataMigrationOption.AuthLoadExistingUserData => account.UserKey,
            _ => throw Failure(
                IdentityProviderError.IdentityProviderUserCanceledMigrationError,
                "The player did not change to the account."
            ),
        };
    }

    string TakeOver(PlatformAccount account)
    {
        State.Account = account;
        if (State.Guest == account.UserKey)
            State.Guest = null;
        return account.UserKey;
    }

    SignIn NewSignIn(AuthProvider provider, string user) => new(provider, user, Now, Now + (long)Lifetime.TotalSeconds);

    void TellCredentials()
    {
        if (_credentialsChanged != 0)
            platform.Frames.Post(CallCredentialsChanged);
    }

    unsafe void CallCredentialsChanged()
    {
        using var user = new Utf8(UserKey);
        using var key = new Utf8(ProviderKey);
        var call = (delegate* unmanaged<int, nint, int, nint, nint, void>)_credentialsChanged;
        call(Current is not null ? 1 : 0, user.Address, (int)ProviderId, key.Address, 0);
    }

    static PlatformException Failure(Enum code, string message) => new(code, message);
}
