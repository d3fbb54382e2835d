using Xunit;

namespace Game.Tests;

public sealed class SignInTests : PlatformTest
{
    [Fact]
    public void A_guest_signs_in_and_the_game_server_accepts_it()
    {
        Assert.False(PlexonInitializer.Initialized);
        SignIn();
        Assert.True(PlexonInitializer.Initialized);
        var auth = DorvAuthApi.CreateApi();
        Assert.True(auth.IsAuthorized && auth.IsAccessTokenExist);
        Assert.Equal((int)AppDefine.AuthProvider.GUEST, DorvAuthApi.ProviderID);
        Assert.Equal(
            ["SPLASH", "INTRO_S", "INTRO_E", "SDK_INIT_S", "SDK_INIT_E", "SDK_VERIFY_S", "SDK_VERIFY_E"],
            ReadLog("analytics.log").Select(static line => line.Replace("INFLOW_SEQUENTIAL ", "").TrimEnd())
        );

        var isRefreshed = false;
        auth.Refresh(success => isRefreshed = success);
        FramesUntil(() => isRefreshed && !NetManager.Inst.IsLoading);
        Assert.True(DorvPushApi.CreateApi().EnablePush);
    }

    [Fact]
    public void A_second_start_of_the_SDK_changes_nothing()
    {
        StartSdk();
        var root = Lumo.App.Environment.RootURL;
        Assert.StartsWith("http://127.0.0.1:", root);
        StartSdk();
        Assert.Equal(root, Lumo.App.Environment.RootURL);
        Assert.Equal(5, ReadLog("analytics.log").Length);
    }

    [Fact]
    public void A_token_holds_by_the_servers_clock_alone()
    {
        SignIn();
        var auth = DorvAuthApi.CreateApi();
        var end = DateTime.UnixEpoch.AddSeconds(auth.ExpireTime);
        Common.Inst.Data.ServerTime = end.AddSeconds(-1);
        Assert.True(auth.IsAccessTokenAvailable);
        Common.Inst.Data.ServerTime = end;
        Assert.False(auth.IsAccessTokenAvailable);
    }

    [Fact]
    public void A_failed_sign_in_goes_to_the_error_log()
    {
        bool? success = null;
        DorvAuthApi.CreateApi().Login(DorvAuthApi.LoginType.GUEST_LOGIN, (isSignedIn, _) => success = isSignedIn);
        FramesUntil(() => success is not null);
        Assert.False(success);
        Assert.Contains(ReadLog("errors.log"), static line => line.StartsWith("Error -61957 Authorization-Login "));
    }

    [Fact]
    public void An_exception_in_an_answer_to_the_platform_is_an_error()
    {
        SignIn();
        ExpectError("InvalidOperationException: だめでした");
        DorvAuthApi.CreateApi().Refresh(static _ => throw new InvalidOperationException("だめでした"));
        FramesUntil(static () => FreshStart.LoggedErrors.Length > 0);
    }

    [Fact]
    public void A_sign_in_that_the_disk_does_not_take_has_not_happened()
    {
        SignIn();
        var guest = DorvAuthApi.MID;
        Directory.CreateDirectory(Path.Combine(Folders.Player, $"platform.json.{System.Environment.ProcessId}"));
        var (wasAnswered, isSuccess, code) = (false, false, 0);
        DorvAuthApi
            .CreateApi()
            .Login(DorvAuthApi.LoginType.DORV_LOGIN, (success, error) =>
                (wasAnswered, isSuccess, code) = (true, success, error)
            );
        FramesUntil(() => wasAnswered);
        Assert.Equal((false, guest, 1), (isSuccess, DorvAuthApi.MID, DorvAuthApi.ProviderID));
        Assert.Contains(ReadLog("errors.log"), line => line.Contains($"{code}") && line.Contains("can't be stored"));

        bool? isRefreshed = null;
        DorvAuthApi.CreateApi().Refresh(success => isRefreshed = success);
        FramesUntil(() => isRefreshed is not null);
        Assert.True(isRefreshed);
    }

    [Theory]
    [InlineData("ButtonNo", false)]
    [InlineData("ButtonYes", true)]
    public void Only_a_yes_to_the_warning_makes_a_guest(string answer, bool isGuest)
    {
        var wasCalled = false;
        GuestConfirmDialog.Create(() => wasCalled = true, static () => Assert.Fail());
        FramesUntil(() => TestGame.Shown is not null);
        Game.WaitFor("ButtonGuestLogin").Tap();
        FramesUntil(() => TestGame.Shown!.StartsWith("ゲストプレイで開始する場合"));
        Game.WaitFor(answer).Tap();
        FramesUntil(() => TestGame.Shown is null);
        Frames(1);
        Assert.Equal(isGuest, wasCalled);
    }

    [Fact]
    public void Only_one_sign_in_error_shows_at_a_time()
    {
        var confirmed = 0;
        AuthErrorDialog.Create(0, () => confirmed++);
        AuthErrorDialog.Create(0, () => confirmed += 100);
        FramesUntil(() => TestGame.Shown == "ログインに失敗しました");
        Game.WaitFor("ButtonConfirm").Tap();
        FramesUntil(() => confirmed > 0);
        Assert.Equal((1, null), (confirmed, TestGame.Shown));

        AuthErrorDialog.CreateOnResume(() => confirmed++);
        FramesUntil(() => TestGame.Shown == "ログインに失敗しました\nタイトルに戻ります");
        Game.WaitFor("ButtonConfirm").Tap();
        FramesUntil(() => SceneChanger.Inst.IsLoading);
        Assert.Equal(2, confirmed);
    }

    [Fact]
    public void A_guest_who_takes_the_account_begins_with_new_settings()
    {
        SignIn();
        var guest = DorvAuthApi.MID;
        var settings = Common.Inst.AppData;
        (settings.IsShowOpening, settings.MasterDataVersion, settings.SoundBGM) = (true, 7, 5);
        var (install, param) = (settings.UUID, MigrationConfirmDialog.Param(Common.Inst));
        var dialogs = DialogManager.Inst;
        dialogs.CreateDialogAsync(MigrationConfirmDialog.PATH, DialogManager.DialogType.YES_NO, param);
        FramesUntil(() => TestGame.Shown is not null);
        Game.WaitFor("ButtonYes").Tap();
        FramesUntil(() => TestGame.Shown!.StartsWith("ログインしました"));
        Assert.Equal((guest, (int)AppDefine.AuthProvider.DORV), (DorvAuthApi.MID, DorvAuthApi.ProviderID));
        Assert.Same(settings, Common.Inst.AppData);
        var saved = Prefs.Load<AppData>(Lumo.App.Environment.AppDataKey)!;
        Assert.NotEqual(install, saved.UUID);
        Assert.Equal(
            (true, 7, AppData.BGM_VOLUME_DEFAULT),
            (saved.IsShowOpening, saved.MasterDataVersion, saved.SoundBGM)
        );
        Game.WaitFor("ButtonOk").Tap();
        Assert.True(SceneChanger.Inst.IsLoading);
    }
}
