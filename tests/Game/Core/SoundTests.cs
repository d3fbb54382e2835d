using App;
using Xunit;

namespace Game.Tests;

public sealed class SoundTests : IDisposable
{
    const string Calm = "Sounds/BGM/bgm_0001";
    const string Tap = "Sounds/SE/se_stamp";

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
    public void A_fade_waits_while_the_music_is_paused()
    {
        Preload(Calm);
        Preload(Tap);
        Sounds.PlayBGM(Calm, 0, fromTimeKept: false);
        Sounds.PlayBGM(Tap, 0.5f, fromTimeKept: false);
        TestGame.Pass(0.1f);
        Sounds.PauseSound();
        TestGame.Pass(2);
        Assert.False(Music.IsPlaying);
        Sounds.UnPauseSound();
        TestGame.Pass(0.2f);
        Assert.Equal((Sounds.GetAudioClip(Calm), true), (Music.Clip, Music.IsPlaying));
        TestGame.Pass(0.3f);
        Assert.Equal((Sounds.GetAudioClip(Tap), true), (Music.Clip, Music.IsPlaying));

        // Whoever leaves from the pause gets the next scene's music.
        Sounds.PauseSound();
        Sounds.PlayBGM(Calm, 0.2f, fromTimeKept: false);
        TestGame.Pass(0.3f);
        Assert.Equal((Sounds.GetAudioClip(Calm), true), (Music.Clip, Music.IsPlaying));
    }

    [Fact]
    public void Music_sounds_at_once_and_goes_on_without_a_seam()
    {
        const int Samples = 8 * 2 * Mixer.Rate;
        var whole = SoundClip.Unpack(new ContentSource().Read(Calm + ".ogg")!);
        Mix(samples: 2);
        Preload(Calm);
        Sounds.PlayBGM(Calm, 0, fromTimeKept: false);
        var beginning = Mix(Samples / 4);
        FinishBackgroundWork();
        float[] heard = [.. beginning, .. Mix(Samples * 3 / 4)];
        Assert.All(heard.Index(), sample => Assert.Equal(whole[sample.Index] / 32768f * 0.7f, sample.Item, 0.001f));

        // The whole piece takes much memory, so it doesn't wait to be played again.
        Sounds.StopBGM(0);
        Mix(Samples / 8);
        GC.Collect();
        Sounds.PlayBGM(Calm, 0, fromTimeKept: true);
        Assert.True(Mix(Samples / 8).Max() > 0.01f);
    }

    [Fact]
    public void A_loaded_effect_answers_at_once()
    {
        Mix(samples: 2);
        Preload(Tap);
        TestGame.Pass(0.1f);
        Sounds.PlaySE(Tap);
        Assert.True(Mix(Mixer.Rate / 10).Max() > 0.01f);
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
        ErrorCheck.ExpectError("\"nothing\" hasn't been loaded");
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

    /// <summary>What a sound device gets next, left and right in turn.</summary>
    static float[] Mix(int samples)
    {
        var block = new float[samples];
        Mixer.Mix(block);
        return block;
    }

    static void Preload(string clip, bool isPermanent = false)
    {
        var loading = Sounds.PreloadSE(clip, isPermanent, isLocal: true);
        FramesUntil(() => loading.HasEnded);
    }
}
