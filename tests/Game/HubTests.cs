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
        Runtime.Pause(false);
        Assert.True(Music.IsPlaying);
    }

    static void PutAway()
    {
        Runtime.Pause(false);
        Runtime.Pause();
    }
}
