using Xunit;

namespace Plexon.Tests;

public sealed class SignInTests : IAsyncLifetime
{
    TestWorld _world = null!;

    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        _world.StartSdk();
    }

    public ValueTask DisposeAsync() => _world.DisposeAsync();

    [Theory]
    [InlineData(AuthProvider.AuthProviderGuest)]
    [InlineData(AuthProvider.AuthProviderDorv)]
    public async Task The_game_server_takes_the_token_of_every_provider(AuthProvider provider)
    {
        var auth = _world.SignIn(provider);
        Assert.Equal(provider, auth.getProviderId());
        using var server = await _world.EnterServer(auth);
        Assert.Equal(0, (await server.Try("Home/index", ("DORV_TOKEN", auth.getAccessToken()!))).Code);
    }

    [Fact]
    public void A_sign_in_outlives_the_game_and_a_refresh_outlives_the_token()
    {
        var auth = _world.SignIn();
        var (user, expiry) = (auth.getUserKey(), auth.getAccessTokenExpireTime());
        _world.StartGame();
        _world.StartSdk();
        auth = AuthManager.getInstance()!;
        Assert.True(auth.isAuthorized());

        _world.Now = DateTime.UnixEpoch.AddSeconds(expiry);
        Assert.False(auth.isAuthorized());
        Assert.Null(_world.Try(answer => auth.refresh(answer.Invoke)));
        Assert.Equal((true, user), (auth.isAuthorized(), auth.getUserKey()));
    }

    [Fact]
    public void A_guest_who_takes_an_account_keeps_the_user_key()
    {
        var guest = _world.SignIn().getUserKey();
        Assert.Equal(guest, _world.SignIn(AuthProvider.AuthProviderDorv).getUserKey());
    }

    [Theory]
    [InlineData(AuthUserDataMigrationOption.AuthLoadExistingUserData, false)]
    [InlineData(AuthUserDataMigrationOption.AuthMigrateCurrentUserData, true)]
    public void For_an_account_that_was_used_before_the_game_chooses_the_data(
        AuthUserDataMigrationOption choice,
        bool isGuests
    )
    {
        var account = _world.SignIn(AuthProvider.AuthProviderDorv).getUserKey();
        AuthManager.getInstance()!.signOut();
        var guest = _world.SignIn().getUserKey();
        Assert.NotEqual(account, guest);
        AuthManager.getInstance()!.setAuthUserDataMigrationOptionHandler(answer => answer(choice));
        Assert.Equal(isGuests ? guest : account, _world.SignIn(AuthProvider.AuthProviderDorv).getUserKey());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_who_comes_back_is_the_same_unless_the_game_wants_a_new_one(bool isReset)
    {
        var auth = _world.SignIn();
        var user = auth.getUserKey();
        auth.signOut();
        Assert.Equal((false, null), (auth.isAuthorized(), auth.getAccessToken()));
        auth.setAuthResetGuestUserHandler(answer => answer(isReset));
        Assert.Equal(isReset, user != _world.SignIn().getUserKey());
    }

    [Fact]
    public void Two_windows_of_a_new_player_are_the_same_guest()
    {
        var first = AuthManager.getInstance()!;
        _world.StartGame();
        _world.StartSdk();
        var second = _world.SignIn();
        Assert.Null(_world.Try(answer => first.signIn(AuthProvider.AuthProviderGuest, answer.Invoke)));
        Assert.Equal(second.getUserKey(), first.getUserKey());
    }

    [Fact]
    public void A_window_keeps_its_own_player_and_does_not_lose_the_guest_of_another()
    {
        var first = _world.SignIn(AuthProvider.AuthProviderDorv);
        var account = first.getUserKey();
        var push = ServiceManager.getInstance()!.getService<PushService>()!;
        _world.StartGame();
        _world.StartSdk();
        var guest = _world.SignIn().getUserKey();

        Assert.Null(_world.Try(answer => push.setPushStatus(PushStatus.PushStatusOff, answer.Invoke)));

        Assert.Equal(account, first.getUserKey());
        Assert.Equal(guest, _world.SignIn().getUserKey());
    }

    [Fact]
    public void The_game_hears_of_new_credentials_before_the_answer()
    {
        var heard = new List<string?>();
        var auth = AuthManager.getInstance()!;
        auth.setCredentialsChangedCallback((isSignedIn, user, _, _, _) => heard.Add(isSignedIn ? user : "nobody"));
        auth.signIn(AuthProvider.AuthProviderGuest, (_, _) => heard.Add("answer"));
        Assert.Empty(heard);
        _world.Update();
        Assert.Equal([auth.getUserKey(), "answer"], heard);
        auth.signOut();
        _world.Update();
        Assert.Equal("nobody", heard[^1]);
    }

    [Fact]
    public void Every_failure_says_what_went_wrong()
    {
        var auth = AuthManager.getInstance()!;
        Assert.Equal(
            (int)AuthManager.AuthManagerError.AuthManagerNotAuthorizedError,
            _world.Try(answer => auth.refresh(answer.Invoke))!.Value.Code
        );
        var failure = _world.Try(answer => auth.signIn(AuthProvider.AuthProviderFACEBOOK, answer.Invoke))!.Value;
        Assert.Equal((int)AuthError.AuthProviderNotSupportedError, failure.Code);
        Assert.NotEmpty(failure.Message!);
    }

    [Fact]
    public async Task Without_a_game_server_the_start_fails_and_can_be_repeated()
    {
        await _world.StopServer();
        _world.StartGame();
        Assert.Equal(
            (int)PlexonSDK.InitializationError.NetworkbackendInitializationError,
            _world.Try(TestWorld.InitializeSdk)!.Value.Code
        );
        await _world.StartServer();
        Assert.Null(_world.Try(TestWorld.InitializeSdk));
    }
}
