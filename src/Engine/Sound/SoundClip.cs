using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>
/// A piece of sound, ready to be played. Its samples are unpacked in the background when it is heard. Those of music
/// take ten megabytes a minute, so they stay only while somebody plays them.
/// </summary>
public sealed class SoundClip
{
    /// <summary>In seconds; what is longer is music.</summary>
    const float LongestEffect = 10;

    readonly Func<byte[]?> _file;
    readonly WeakReference<short[]?> _music = new(null);
    Task<short[]>? _unpacking;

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

    /// <summary>Left and right in turn at the mixer's rate; null until they are unpacked, empty if they are damaged.</summary>
    internal short[]? TakeSamples()
    {
        if (_music.TryGetTarget(out var samples))
            return samples;
        _unpacking ??= Background.Run(UnpackOrNone);
        if (!_unpacking.IsCompletedSuccessfully)
            return null;
        samples = _unpacking.Result;
        if (Length > LongestEffect)
        {
            _music.SetTarget(samples);
            _unpacking = null;
        }
        return samples;
    }

    short[] UnpackOrNone()
    {
        try
        {
            return Unpack(_file() ?? throw new InvalidDataException("It is gone."));
        }
        catch (InvalidDataException exception)
        {
            Log.Exception(exception, $"the sound {Name}");
            return [];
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
