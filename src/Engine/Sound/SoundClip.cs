using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>
/// A piece of sound, ready to be played. Its samples are unpacked in the background. Those of music take ten megabytes a
/// minute, so they stay only while somebody plays them. What it begins with, or goes on with after a stop, stays at hand
/// and sounds at once, while the rest is unpacked.
/// </summary>
public sealed class SoundClip
{
    /// <summary>In seconds; what is longer is music.</summary>
    const float LongestEffect = 10;

    /// <summary>How much of a music's file holds its first seconds.</summary>
    const int OpeningBytes = 64 * 1024;

    /// <summary>The length of what stays at hand after a stop, and how much of it lies before: the mixer runs ahead.</summary>
    const int KeptLength = 4 * Mixer.Rate;
    const int KeptBefore = Mixer.Rate / 4;

    readonly Func<byte[]?> _file;
    readonly WeakReference<Passage?> _music = new(null);
    Task<Passage>? _unpacking;
    Task<Passage>? _opening;
    volatile Passage? _kept;

    /// <summary>Takes the bytes of an Ogg, WAV or MP3 file; throws InvalidDataException when they are none.</summary>
    /// <param name="file">Gives the bytes again when the sound is heard, so that they aren't held until then.</param>
    public SoundClip(string name, byte[] sound, Func<byte[]?>? file = null)
    {
        (Name, _file) = (name, file ?? (() => sound));
        Length = LengthOf(sound);
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    bool IsMusic => Length > LongestEffect;

    /// <summary>
    /// Begins to unpack what has to sound at once when the clip is played: an effect, or the first seconds of music.
    /// Without a sound device it does nothing. Only music is worth waiting for.
    /// </summary>
    public Task Prepare()
    {
        if (!Mixer.IsHeard)
            return Task.CompletedTask;
        if (IsMusic)
            return _opening ??= Background.Run(() => UnpackOrNone(OpeningBytes));
        _unpacking ??= Background.Run(() => UnpackOrNone());
        return Task.CompletedTask;
    }

    /// <summary>What is unpacked from a sample on: the whole clip as soon as it can be had, and none until then.</summary>
    internal Passage? Find(int sample)
    {
        if (_music.TryGetTarget(out var whole))
            return whole;
        // Another thread may let go of it meanwhile.
        var unpacking = _unpacking ??= Background.Run(() => UnpackOrNone());
        if (!unpacking.IsCompletedSuccessfully)
            return Array.Find([_kept, _opening is { IsCompletedSuccessfully: true } ? _opening.Result : null], Holds);
        whole = unpacking.Result;
        if (IsMusic)
        {
            _music.SetTarget(whole);
            _unpacking = null;
        }
        return whole;

        bool Holds(Passage? passage) => passage?.Holds(sample) == true;
    }

    /// <summary>Lets the whole piece go, but keeps what follows a sample: music often goes on where it was stopped.</summary>
    internal void Keep(Passage passage, int sample)
    {
        if (IsMusic)
            (_kept, _unpacking) = (passage.Part(sample - KeptBefore, KeptLength), null);
    }

    /// <param name="bytes">How much of the file is wanted at most.</param>
    Passage UnpackOrNone(int bytes = int.MaxValue)
    {
        try
        {
            var file = _file() ?? throw new InvalidDataException("It is gone.");
            // An Ogg file may end after any of its pages.
            var isWhole = bytes >= file.Length || !file.AsSpan().StartsWith("OggS"u8);
            return new(Unpack(isWhole ? file : file[..file.AsSpan(0, bytes).LastIndexOf("OggS"u8)]), 0, isWhole);
        }
        catch (InvalidDataException exception)
        {
            Log.Exception(exception, $"the sound {Name}");
            return new([], 0, IsWhole: true);
        }
    }

    internal static SoundClip? Read(AssetLibrary library, string path)
    {
        if (library.Source.Read(path + ".ogg") is not { } sound)
            return null;
        try
        {
            return new SoundClip(path[(path.LastIndexOf('/') + 1)..], sound, () => library.Source.Read(path + ".ogg"));
        }
        catch (InvalidDataException exception)
        {
            Log.Exception(exception, path + ".ogg");
            return null;
        }
    }

    /// <summary>An Ogg file tells its length, so that a world without sound never has to unpack any.</summary>
    static float LengthOf(byte[] file)
    {
        const int RateInFirstPage = 40;
        const int EndInPage = 6;
        var lastPage = file.AsSpan().LastIndexOf("OggS"u8);
        if (lastPage <= RateInFirstPage || file.Length < lastPage + EndInPage + sizeof(long))
            return Unpack(file).Length / 2f / Mixer.Rate;
        var rate = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(RateInFirstPage));
        var end = BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(lastPage + EndInPage));
        return rate > 0 && end >= 0 ? (float)end / rate : throw new InvalidDataException("The sound is damaged.");
    }

    /// <summary>All samples of a sound file at the mixer's rate, left and right in turn.</summary>
    public static unsafe short[] Unpack(byte[] file)
    {
        var kind =
            file.AsSpan().StartsWith("OggS"u8) ? ".ogg"
            : file.AsSpan().StartsWith("RIFF"u8) ? ".wav"
            : ".mp3";
        var wave = Raylib.LoadWaveFromMemory(kind, file);
        if (wave.Data is null || wave.SampleCount == 0)
            throw new InvalidDataException("This is no sound that can be played.");
        Raylib.WaveFormat(ref wave, Mixer.Rate, 16, 2);
        var samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
