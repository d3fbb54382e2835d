using Xunit;

namespace Game.Tests;

public sealed class SoundTests : IDisposable
{
    const string Calm = "Sounds/BGM/bgm_0001";
    const string Tap = AppDefine.SE.DICISION;

    readonly TestGame _game = TestGame.Start(fresh: true, scene: "Empty");

    static SoundManager Sounds => SoundManager.Inst;

    /// <summary>The player that the manager makes first.</summary>
    static SoundPlayer Music => Sounds.Get<SoundPlayer>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Music_changes_when_the_last_has_faded_and_goes_on_where_it_was()
    {
        Preload(Calm);
        Preload(Tap);
        Sounds.PlayBGM(Calm, 0, fromTimeKept: false);
        TestGame.Pass(2);
        Time.Scale = 0;
        Sounds.PlayBGM(Tap, 0.5f, fromTimeKept: false);
        TestGame.Pass(0.3f);
        Assert.Equal(Sounds.GetAudioClip(Calm), Music.Clip);
        Assert.InRange(Music.Volume, 0.1f, 0.5f);
        TestGame.Pass(0.3f);
        Assert.Equal((Sounds.GetAudioClip(Tap), 0.7f), (Music.Clip, Music.Volume));

        Sounds.PlayBGM(Calm, 0, fromTimeKept: true);
        Assert.InRange(Music.Position, 2.3f, 2.8f);
    }

    [Fact]
    public void A_sound_that_cools_down_gives_way_and_its_channel_comes_back()
    {
        Preload(Tap);
        var first = Sounds.PlaySE(Tap, SoundManager.SEType.Voice1, cooldown: 0.5f);
        Assert.True(first >= 0);
        Assert.Equal(-1, Sounds.PlaySE(Tap, SoundManager.SEType.Voice1));
        Assert.NotEqual(-1, Sounds.PlaySE(Tap, SoundManager.SEType.Voice2));
        TestGame.Pass(0.6f);
        Assert.True(Sounds.PlaySE(Tap, SoundManager.SEType.Voice1) > first);
    }

    [Fact]
    public void A_clip_stays_until_the_last_who_wanted_it_lets_go()
    {
        Preload(Tap);
        Preload(Tap);
        Preload(Calm, isPermanent: true);
        Sounds.UnloadSoundData(Tap);
        Assert.NotNull(Sounds.GetAudioClip(Tap));
        Sounds.UnloadSoundData(Tap);
        Assert.Null(Sounds.GetAudioClip(Tap));
        Sounds.UnloadSoundDataAll();
        Assert.NotNull(Sounds.GetAudioClip(Calm));
        Assert.True(Sounds.PlaySE("nothing") >= 0);
    }

    [Fact]
    public void Each_explosion_halves_those_before_it()
    {
        Preload(Tap);
        for (var i = 0; i < 3; i++)
            Sounds.PlaySE(Tap, SoundManager.SEType.BombExplode);
        var sounding = Sounds.Object.GetAll<SoundPlayer>().Where(static player => player.IsPlaying);
        Assert.Equal([0.25f, 0.5f, 1], sounding.Select(static player => player.Volume));
    }

    static void Preload(string clip, bool isPermanent = false)
    {
        var loading = Sounds.PreloadSE(clip, isPermanent, isLocal: true);
        FramesUntil(() => loading.HasEnded);
    }
}
