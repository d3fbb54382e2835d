using Xunit;

namespace Game.Tests;

public sealed class HubTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(fresh: true);

    static SoundPlayer Music => SoundManager.Inst.Get<SoundPlayer>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_hub_stays_the_only_one()
    {
        var hub = Common.Inst;
        Scenes.LoadBeside("Common");
        Frames(3);
        Assert.Same(hub, Common.Inst);
        Assert.True(hub.Exists());
    }

    [Fact]
    public void Only_who_has_signed_in_silences_the_game_by_putting_it_away()
    {
        _game.WaitFor("DorvButtonRoot");
        PutAway();
        Assert.True(Music.IsPlaying);
        _game.SignInAsGuest();
        _game.WaitFor("Button_ui_title_start");
        PutAway();
        Assert.False(Music.IsPlaying);
        Runtime.Pause(paused: false);
        Assert.True(Music.IsPlaying);
    }

    [Fact]
    public void The_notice_board_opens_on_each_new_day_and_on_the_same_until_the_player_says_no()
    {
        var (hub, morning) = (Common.Inst, new DateTime(2026, 4, 1, 9, 0, 0));
        Assert.True(OpensAt(morning));
        Assert.True(OpensAt(morning.AddHours(1)));
        var box = new SceneObject("NoMoreToday");
        box.Add<Toggle>().IsOn = true;
        box.Add<DisplayToggle>();
        box.Destroy();
        Assert.False(OpensAt(morning.AddHours(2)));
        hub.ShowInformationThisStartup = false;
        Assert.True(OpensAt(morning.AddDays(1)));
        Assert.False(OpensAt(morning.AddDays(1).AddHours(1)));

        bool OpensAt(DateTime time)
        {
            hub.Data.ServerTime = time;
            return hub.AppData.GetShowInformationBySpanningDays();
        }
    }

    static void PutAway()
    {
        Runtime.Pause(paused: false);
        Runtime.Pause();
    }
}
