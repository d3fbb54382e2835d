using System.Buffers.Binary;
using System.Text;
using Xunit;

namespace Engine.Tests;

public sealed class SoundTests : FrameTest
{
    readonly SoundPlayer _player;

    public SoundTests() => _player = new SceneObject("Radio").Add<SoundPlayer>();

    [Fact]
    public void Sounds_keep_their_time_without_a_sound_card()
    {
        _player.Clip = Tone(0.5f);
        _player.Play();
        Frame(0.3f);
        Assert.Equal((true, 0.3f), (_player.IsPlaying, _player.Position));
        _player.Pause();
        Frame(0.3f);
        Assert.Equal((false, 0.3f), (_player.IsPlaying, _player.Position));
        _player.Resume();
        _player.Pitch = 0.5f;
        Frame(0.3f);
        Assert.Equal(0.45f, _player.Position, 0.001f);
        Frame(0.2f);
        Assert.Equal((false, 0), (_player.IsPlaying, _player.Position));
        _player.Resume();
        Assert.False(_player.IsPlaying);
        (_player.Pitch, _player.IsLooping) = (1, true);
        _player.Play(from: 0.4f);
        Frame(0.3f);
        Assert.Equal(0.2f, _player.Position, 0.001f);
        _player.Object.Hide();
        Assert.False(_player.IsPlaying);
    }

    [Fact]
    public void Voices_add_up_softly_and_change_without_a_click()
    {
        _player.Clip = Tone(1);
        _player.IsLooping = true;
        _player.Play();
        Unpack();
        var loud = Mixed(0.1f);
        Assert.InRange(loud.Max(), 0.45f, 0.51f);
        _player.Volume = 0;
        var fading = Mixed(0.1f);
        Assert.Equal(0, fading[^1]);
        Assert.InRange(LargestLeap([.. loud, .. fading]), 0, 0.05f);
        _player.Stop();
        _player.Volume = 1;
        for (var i = 0; i < 10; i++)
            PlayBeside(Tone(1), volume: 1);
        Unpack();
        Assert.InRange(Mixed(0.1f).Max(), 0.9f, 1);
    }

    [Fact]
    public void Equal_sounds_that_begin_together_are_all_heard()
    {
        var tone = Tone(1);
        PlayBeside(tone, volume: 0.6f);
        PlayBeside(tone, volume: 0.3f);
        PlayBeside(tone, volume: 0.3f);
        Unpack();
        Assert.InRange(Mixed(0.1f).Max(), 0.55f, 0.61f);
    }

    [Fact]
    public void A_sound_card_sets_the_pace_until_it_no_longer_asks_for_sound()
    {
        _player.Clip = Tone(0.5f);
        _player.Play();
        Unpack();
        var position = _player.Position;
        Frame(0.1f);
        Assert.Equal(position, _player.Position);
        for (var i = 0; i < 20; i++)
            Frame(0.1f);
        Assert.False(_player.IsPlaying);
    }

    [Fact]
    public void Nothing_sounds_while_the_game_is_put_away()
    {
        _player.Clip = Tone(10);
        _player.Play();
        Unpack();
        var position = _player.Position;
        Runtime.Pause();
        Assert.Equal(0, Mixed(0.1f).Max());
        Assert.Equal(position, _player.Position);
        Runtime.Pause(paused: false);
        Assert.True(Mixed(0.1f).Max() > 0);
        Runtime.Pause();
        _player.Pause();
        Mixed(0.1f);
        Runtime.Pause(paused: false);
        Assert.Equal(0, Mixed(0.1f).Max());
    }

    [Fact]
    public void What_is_no_sound_is_refused()
    {
        Assert.Throws<InvalidDataException>(() => new SoundClip("noise", "not a sound at all"u8.ToArray()));
    }

    [Fact]
    public void A_damaged_sound_ends_at_once()
    {
        // Only the outside of an Ogg file: it says that it lasts a second.
        var file = new byte[100];
        "OggS"u8.CopyTo(file);
        "OggS"u8.CopyTo(file.AsSpan(50));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), Mixer.Rate);
        BinaryPrimitives.WriteInt64LittleEndian(file.AsSpan(56), Mixer.Rate);
        _player.Clip = new SoundClip("damaged", file);
        _player.IsLooping = true;
        _player.Play();
        Assert.Equal((true, 1), (_player.IsPlaying, _player.Clip.Length));
        Unpack();
        Assert.Equal((0, false), (Mixed(0.01f).Max(), _player.IsPlaying));
    }

    /// <summary>A clip that nobody has prepared is unpacked when the mixer first asks for it, and is silent until then.</summary>
    static void Unpack()
    {
        Assert.Equal(0, Mixed(0.001f).Max());
        FinishBackgroundWork();
    }

    static void PlayBeside(SoundClip clip, float volume)
    {
        var player = new SceneObject("Another radio").Add<SoundPlayer>();
        (player.Clip, player.Volume) = (clip, volume);
        player.Play();
    }

    /// <summary>The left side of the next piece that the mixer makes.</summary>
    static float[] Mixed(float seconds)
    {
        var samples = new float[(int)(seconds * Mixer.Rate) * 2];
        Mixer.Mix(samples);
        return [.. samples.Where((_, i) => i % 2 == 0)];
    }

    static float LargestLeap(float[] samples) => samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(a - b)).Max();

    /// <summary>A plain tone of half the loudness, as a WAV file.</summary>
    static SoundClip Tone(float seconds) => new("tone", Wave(seconds));

    internal static byte[] Wave(float seconds)
    {
        var count = (int)(seconds * Mixer.Rate);
        var file = new byte[44 + count * 2];
        Encoding.ASCII.GetBytes("RIFF....WAVEfmt ....................data").CopyTo(file, 0);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), file.Length - 8);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(20), 1 | 1 << 16);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), Mixer.Rate);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), Mixer.Rate * 2);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(32), 2 | 16 << 16);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), count * 2);
        for (var i = 0; i < count; i++)
        {
            var sample = (short)(MathF.Sin(i * 440 * MathF.Tau / Mixer.Rate) * 16384);
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + i * 2), sample);
        }
        return file;
    }
}
