using Engine;
using Game.Tests;
using Lumo;
using Studio.Sounds;
using Testing;

namespace Bench.Sound;

/// <summary>What the mixer makes of a regular player's play, from GO to its report. It is the same play each time.</summary>
sealed class PlayRecording
{
    const int Seed = 1;
    const int FrameLength = Mixer.Rate / 60;

    readonly List<float> _samples = [];

    PlayRecording(bool hasMusic, bool hasEffects)
    {
        FreshStart.Begin();
        using var play = TestPlay.Start(new PlaySetup { Seed = Seed });
        var settings = Common.Inst.AppData;
        (settings.SoundBGM, settings.SoundSE) = (hasMusic ? settings.SoundBGM : 0, hasEffects ? settings.SoundSE : 0);
        SoundManager.Inst.UpdateVolume();
        FrameLoop.FrameEnded += Listen;
        try
        {
            play.Finish(new ChainBuilder(Strength.Regular, Seed));
        }
        finally
        {
            FrameLoop.FrameEnded -= Listen;
        }
    }

    /// <summary>The largest sample before the limiter.</summary>
    public float Peak { get; private set; }

    /// <summary>In LUFS.</summary>
    public double Loudness => Studio.Sounds.Loudness.Of(Part(0, _samples.Count / 2));

    public double LoudestSecond =>
        Enumerable
            .Range(0, _samples.Count / 2 / Mixer.Rate)
            .Max(second => Studio.Sounds.Loudness.Of(Part(second * Mixer.Rate, Mixer.Rate)));

    /// <summary>Records the play at the volumes that a new player has.</summary>
    public static PlayRecording Make(bool hasMusic = true, bool hasEffects = true) => new(hasMusic, hasEffects);

    /// <summary>Writes a WAV file.</summary>
    public void Write(string file) => WaveFile.Write(file, [Part(0, _samples.Count / 2)]);

    void Listen()
    {
        Span<float> block = stackalloc float[FrameLength * 2];
        Mixer.Mix(block);
        _samples.AddRange(block);
        Peak = MathF.Max(Peak, Mixer.Peak);
    }

    Recording Part(int from, int length)
    {
        var part = new Recording(length);
        for (var i = 0; i < length; i++)
            (part.Left[i], part.Right[i]) = (_samples[(from + i) * 2], _samples[(from + i) * 2 + 1]);
        return part;
    }
}
