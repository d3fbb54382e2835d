using Tamrin.Ralto.Tessel;
using Xunit;
using static Tamrin.Ralto.Tessel.BaseScriptStageEffect;

namespace Game.Tests;

public sealed class StageSoundTests : StageTest
{
    readonly ScriptResourceAudio _music;
    readonly SoundPlayer _player;

    public StageSoundTests()
    {
        _music = Stage.AudioBGM;
        _player = _music.Get<SoundPlayer>()!;
        _music.AddAudio("song", volumeScale: 0.5f, isLoop: true, "sound");
        Load();
    }

    [Fact]
    public void A_clip_has_its_share_of_the_channels_volume()
    {
        _music.Volume = 1.5f;
        _music.Play("song");
        Assert.Equal((1, 0.5f, true), (_music.Volume, _player.Volume, _player.IsLooping));
        _music.Volume = 0.5f;
        Assert.Equal(0.25f, _player.Volume);
    }

    [Fact]
    public void The_readers_own_setting_holds_for_every_script_and_voice()
    {
        Stage.AudioSE.ReaderVolume = 0.2f;
        _music.ReaderVolume = 0.6f;
        Stage.Clear();
        Assert.Equal(0.2f, Stage.CreateAudioVoice("somebody").ReaderVolume);
        _music.AddAudio("song", volumeScale: 0.5f, isLoop: true, "sound");
        Load();
        _music.Play("song");
        Assert.Equal(0.3f, _player.Volume, 0.001f);
    }

    [Fact]
    public void Music_grows_and_dies_away_and_the_next_has_the_volume_again()
    {
        _music.Controller.AddStageEffect(
            new ScriptStageEffectAudioFadeIn(0, 1, EasingType.linear, "song", volume: 0.8f)
        );
        Frame(Tick);
        Assert.Equal((true, 0), (_player.IsPlaying, _music.Volume));
        Frames(4, Tick);
        Assert.Equal(0.4f, _music.Volume, 0.001f);
        Frames(10, Tick);
        Assert.Equal(0.8f, _music.Volume);

        _music.Controller.AddStageEffect(new ScriptStageEffectAudioFadeOut(0, 1, EasingType.linear));
        Frames(5, Tick);
        Assert.Equal((true, 0.4f), (_player.IsPlaying, MathF.Round(_music.Volume, 3)));
        Frames(10, Tick);
        Assert.Equal((false, 0.8f), (_player.IsPlaying, _music.Volume));
    }

    [Fact]
    public void Single_clips_sound_together_with_the_channels_volume_until_it_stops()
    {
        _music.Play("song");
        _music.PlayOneShot("song");
        _music.PlayOneShot("song");
        _music.Volume = 0.5f;
        Assert.Equal([0.25f, 0.25f, 0.25f], Sounding());
        _music.Stop();
        Assert.Empty(Sounding());
        _music.PlayOneShot("song");
        Stage.Clear();
        Assert.Empty(Sounding());

        IEnumerable<float> Sounding() =>
            _music.Object.GetAll<SoundPlayer>().Where(static p => p.IsPlaying).Select(static p => p.Volume);
    }

    [Fact]
    public void A_pause_silences_what_plays_and_wakes_nothing_else()
    {
        _music.Play("song");
        Frames(2, Tick);
        ScriptStageEffectController.IsPause = true;
        Frames(2, Tick);
        Assert.False(_player.IsPlaying);
        ScriptStageEffectController.IsPause = false;
        Frame(Tick);
        Assert.True(_player.IsPlaying);

        _music.Stop();
        ScriptStageEffectController.IsPause = true;
        Frame(Tick);
        ScriptStageEffectController.IsPause = false;
        Frame(Tick);
        Assert.False(_player.IsPlaying);
    }
}
