using Xunit;
using Environment = Lumo.App.Environment;

namespace Game.Tests;

/// <summary>The player puts the game away in the room and comes back.</summary>
public sealed class PauseTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public PauseTests()
    {
        _game.GoHome();
        _game.Visited.Clear();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Only_a_new_day_opens_the_room_anew(int days)
    {
        Runtime.Pause();
        FreshStart.SetDate(Time.Date.AddDays(days));
        ComeBack();
        Assert.True(LoadingIconManager.Inst.IsShowing);
        FramesUntil(static () => !LoadingIconManager.Inst.IsShowing);
        _game.WaitForScene("HomeMain");
        Assert.Equal(days == 0 ? [] : ["Empty", "HomeMain"], _game.Visited);
        Assert.False(LoadingIconManager.Inst.IsShowing);
    }

    [Fact]
    public void Maintenance_leads_from_the_room_to_the_title()
    {
        Runtime.Pause();
        _game.Announce(allowsEverybody: false, ("system", "ニュース"), ("maintenance", "おやすみ中"));
        ComeBack();
        _game.WaitForText("おやすみ中");
        _game.Announce(allowsEverybody: false);
        _game.WaitFor("ButtonOk").Tap();
        _game.WaitForScene("Title");
        _game.GoHome();
    }

    [Fact]
    public void An_impatient_finger_reaches_the_title_too()
    {
        Runtime.Pause();
        _game.Announce(allowsEverybody: false, ("maintenance", "おやすみ中"));
        ComeBack();
        _game.WaitForText("おやすみ中");
        _game.Announce(allowsEverybody: false);
        var point = _game.WaitFor("ButtonOk").Tap();
        FramesUntil(() =>
        {
            ShownObject.Touch(point);
            return Scenes.Active.Name != "HomeMain";
        });
        _game.GoHome();
    }

    [Fact]
    public void Without_a_network_the_player_can_try_again_or_go_to_the_title()
    {
        var server = Environment.RootURL;
        Runtime.Pause();
        Network.Probe = static () => false;
        Environment.SetRootURL("https://game.example/app/");
        ComeBack();
        TestGame.Pass(9);
        Assert.False(ErrorDialogManager.Inst.IsOpen);
        _game.WaitFor("ButtonRetry").Tap();
        TestGame.Pass(1);
        _game.WaitFor("ButtonTitle");
        Environment.SetRootURL(server);
        _game.WaitFor("ButtonRetry").Tap();
        FramesUntil(static () => !LoadingIconManager.Inst.IsShowing);
        Assert.Empty(_game.Visited);
    }

    [Fact]
    public void A_token_that_cannot_be_renewed_leads_to_the_title()
    {
        Runtime.Pause();
        ComeBackSignedOut();
        _game.WaitForText("タイトルに戻ります");
        _game.WaitFor("ButtonConfirm").Tap();
        _game.WaitForScene("Title");
        _game.SignInAsGuest();
        _game.GoHome();
    }

    [Fact]
    public void Who_goes_through_the_door_at_once_is_checked_the_next_time()
    {
        Runtime.Pause();
        ComeBackSignedOut();
        SceneChanger.Inst.Begin("HomeMain", null, 0.5f, isForce: true);
        _game.WaitForScene("HomeMain");
        Assert.DoesNotContain(ShownTexts, static text => text.Contains("タイトルに戻ります"));
        bool? isBack = null;
        DorvAuthApi.CreateApi().Login(DorvAuthApi.LoginType.GUEST_LOGIN, (success, _) => isBack = success);
        FramesUntil(() => isBack == true);
        Runtime.Pause();
        ComeBackSignedOut();
        _game.WaitForText("タイトルに戻ります");
    }

    /// <summary>The sign-in can't be renewed, because there is none any more.</summary>
    static void ComeBackSignedOut()
    {
        ComeBack();
        Plexon.AuthManager.getInstance()!.signOut();
    }

    static void ComeBack()
    {
        Frames(1);
        Runtime.Pause(paused: false);
    }
}
