namespace Plexon.Local;

/// <summary>Signs the player in: as this machine's guest, or with the platform account that is kept on it.</summary>
sealed class AuthManager(LocalPlatform platform) : LocalObject
{
    const string LostTitle = "だれが あそぶの?";
    const string LostText = "platform.jsonが壊れています\n最初から始めるなら「はい」\nバックアップを戻したら「いいえ」";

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
            var findUser = providerId switch
            {
                AuthProvider.AuthProviderGuest => await AskForGuest(),
                AuthProvider.AuthProviderDorv => await AskForAccount(),
                _ => throw Failure(AuthError.AuthProviderNotSupportedError, "There is no such way to sign in."),
            };
            platform.Store.Change(state =>
            {
                string?[] known = [state.Guest, state.Account?.UserKey];
                var user = findUser(state);
                if (!known.Contains(user))
                    state.Began = platform.Now;
                state.SignIn = NewSignIn(providerId, user);
            });
            TellCredentials();
        }
        catch (Exception error) when (PlayerStore.IsFromDisk(error))
        {
            throw Failure(
                CredentialsProviderError.CredentialsProviderFailedToChangeProviderError,
                $"The sign-in can't be stored: {error.Message}"
            );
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

    /// <summary>
    /// Finds out who plays when the platform's own files are lost: the game remembers who played last. If it doesn't
    /// either, nobody begins anew without having been asked.
    /// </summary>
    internal async Task FindLostPlayer()
    {
        if (State is not { Guest: null, Account: null })
            return;
        if (platform.Player.LastUser is { Length: > 0 } user)
        {
            PlexonLog.Write("The platform doesn't know who plays, and goes on with whom the game remembers.");
            BeginAsGuest(user);
        }
        while (platform.Store.IsLost)
        {
            PlexonLog.Write($"Neither platform.json nor its copy in {platform.Settings.PlayerFolder} can be read.");
            if (await platform.Ask(LostTitle, LostText))
                return;
            platform.Store.Reread();
        }
    }

    public Task Refresh()
    {
        if (Current is not { } signIn)
            throw Failure(Plexon.AuthManager.AuthManagerError.AuthManagerNotAuthorizedError, "Nobody is signed in.");
        var renewed = NewSignIn(signIn.Provider, signIn.UserKey);
        try
        {
            platform.Store.Change(state => state.SignIn = renewed);
        }
        catch (Exception error) when (PlayerStore.IsFromDisk(error))
        {
            // It holds all the same; only the next start finds the old one again.
            State.SignIn = renewed;
            PlexonLog.Write($"The renewed sign-in can't be stored: {error.Message}");
        }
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

    /// <summary>
    /// Gives what finds the guest's user key in the state that is saved. If there is an earlier guest, the game is asked
    /// whether to reset it.
    /// </summary>
    async Task<Func<PlayerState, string>> AskForGuest()
    {
        var isReset = State.Guest is not null && Current is null && await _resetGuest.Ask();
        return state => state.Guest = (isReset ? null : state.Guest) ?? PlayerState.NewKey();
    }

    /// <summary>
    /// The same for the account's user key. A new account takes over the guest's; for an existing one the game is asked
    /// which to keep.
    /// </summary>
    async Task<Func<PlayerState, string>> AskForAccount()
    {
        var guest = ProviderId == AuthProvider.AuthProviderGuest ? UserKey : null;
        if (State.Account is not { } account)
            return TakeOver(new PlatformAccount(PlayerState.NewKey(), guest ?? PlayerState.NewKey()));
        if (guest is null)
            return _ => account.UserKey;
        return await _migrate.Ask() switch
        {
            AuthUserDataMigrationOption.AuthMigrateCurrentUserData => TakeOver(account with { UserKey = guest }),
            AuthUserDataMigrationOption.AuthLoadExistingUserData => _ => account.UserKey,
            _ => throw Failure(
                IdentityProviderError.IdentityProviderUserCanceledMigrationError,
                "The player did not change to the account."
            ),
        };
    }

    static Func<PlayerState, string> TakeOver(PlatformAccount account) =>
        state =>
        {
            state.Account = account;
            if (state.Guest == account.UserKey)
                state.Guest = null;
            return account.UserKey;
        };

    SignIn NewSignIn(AuthProvider provider, string user) => new(provider, user, Now);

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
