using Engine;
using Game.Tests;
using Lumo;
using Studio.Sounds;
using Testing;

namespace Bench.Sound;

/// <summary>What the mixer makes of a play, from GO to its report. A player's is the same each time.</summary>
sealed class PlayRecording
{
    const int Seed = 1;
    const int FrameLength = Mixer.Rate / 60;

    readonly List<float> _samples = [];

    /// <summary>Records a play at the volumes that a new player has.</summary>
    public PlayRecording(Strength player, bool hasMusic = true, bool hasEffects = true)
    {
        FreshStart.Begin();
        using var play = TestPlay.Start(new PlaySetup { Seed = Seed });
        var settings = Common.Inst.AppData;
        (settings.SoundBGM, settings.SoundSE) = (hasMusic ? settings.SoundBGM : 0, hasEffects ? settings.SoundSE : 0);
        SoundManager.Inst.UpdateVolume();
        FrameLoop.FrameEnded += Listen;
        try
        {
            play.Finish(new ChainBuilder(player, Seed));
        }
        finally
        {
            FrameLoop.FrameEnded -= Listen;
        }
    }

    public static Strength[] Players { get; } = [Strength.Beginner, Strength.Usual, Strength.Regular, Strength.Expert];

    /// <summary>The largest sample before the limiter.</summary>
    public float Peak { get; private set; }

    public CutEffects CutEffects { get; } = new();

    /// <summary>In LUFS.</summary>
    public double Loudness => Studio.Sounds.Loudness.Of(Part(0, _samples.Count / 2));

    /// <summary>Writes a WAV file.</summary>
    public void Write(string file) => WaveFile.Write(file, [Part(0, _samples.Count / 2)]);

    void Listen()
    {
        Span<float> block = stackalloc float[FrameLength * 2];
        Mixer.Mix(block);
        _samples.AddRange(block);
        Peak = MathF.Max(Peak, Mixer.Peak);
        CutEffects.Look();
    }

    Recording Part(int from, int length)
    {
        var part = new Recording(length);
        for (var i = 0; i < length; i++)
            (part.Left[i], part.Right[i]) = (_samples[(from + i) * 2], _samples[(from + i) * 2 + 1]);
        return part;
    }
}
