namespace Studio.Sounds;

/// <summary>Synthesizes one note: the instrument's partials, each with its own decay, and its noise.</summary>
sealed class Synthesizer
{
    const int Block = Wave.Block;

    /// <summary>After this many decay times a partial is inaudible.</summary>
    const double AudibleDecays = 6;

    const double Highest = 15000;

    /// <summary>How narrow the band of an instrument's noise is.</summary>
    const double AirSharpness = 0.9;

    /// <summary>How long an overtone takes to come in, in attack times of its instrument and per number of the tone.</summary>
    const double BloomTime = 0.3;

    /// <summary>How much brighter a sound gets as it gets stronger.</summary>
    const double Brightness = 0.7;

    readonly Instrument _instrument;
    readonly Note _note;
    readonly Syllable? _syllable;
    readonly double _ringing;

    /// <summary>The vibrato's speed in Hz. Each player and each note has its own, so that several don't sway in step.</summary>
    readonly double _swaying;

    readonly float[] _samples;

    Synthesizer(Note note)
    {
        (_note, _instrument) = (note, note.Part.Instrument);
        if (note.Syllable.Length > 0)
            _syllable = new Syllable(note.Syllable, note.Length, _instrument.Mouth);
        _ringing = _instrument.RingAt(note.Pitch);
        _swaying = 5 + 2 * _instrument.Vibrato + 0.1 * (note.Pitch % 5);
        _samples = new float[(int)(Duration * Recording.Rate / Block + 1) * Block];
    }

    double Duration
    {
        get
        {
            var end = _note.Length + Release * AudibleDecays;
            var rings =
                Math.Max(_instrument.Partials.Max(p => p.Ring) * _ringing, _instrument.Air.Ring) * AudibleDecays;
            return _instrument.IsHeld ? end
                : _instrument.Release > 0 ? Math.Min(end, rings)
                : rings;
        }
    }

    double Release => _instrument.IsHeld ? Math.Max(_instrument.Release, 0.02) : _instrument.Release;

    public static float[] Play(Note note, Random chance)
    {
        var synthesizer = new Synthesizer(note);
        foreach (var partial in synthesizer._instrument.Partials)
            synthesizer.Add(partial);
        if (synthesizer._instrument.Air.Level > 0)
            synthesizer.AddAir(chance);
        return synthesizer._samples;
    }

    void Add(Partial partial)
    {
        var end = _instrument.IsHeld
            ? _samples.Length
            : Math.Min(_samples.Length, partial.Ring * _ringing * AudibleDecays * Recording.Rate);
        var wave = new Wave();
        var level = 0.0;
        for (var start = 0; start < end; start += Block)
        {
            var time = (double)start / Recording.Rate;
            var frequency = Pitch.Frequency(PitchAt(time)) * partial.Ratio;
            var isLast = start + Block >= end;
            var next = isLast ? 0 : LevelAt(partial, frequency, time + (double)Block / Recording.Rate);
            wave.AddTo(_samples.AsSpan(start, Block), frequency, (float)level, (float)next);
            level = next;
        }
    }

    double PitchAt(double time)
    {
        var share = Math.Clamp(time / _note.Length, 0, 1);
        var glide = (_note.GlideTo - _note.Pitch) * share * share * (3 - 2 * share);
        var bend = _instrument.Bend.Height * Math.Exp(-time / _instrument.Bend.Time);
        return _note.Pitch + glide + bend + _instrument.Vibrato * Sway(time);
    }

    /// <summary>The vibrato's course, from -1 to 1. A note begins without it.</summary>
    double Sway(double time) => Math.Sin(Math.Tau * _swaying * time) * Math.Clamp((time - 0.1) / 0.35, 0, 1);

    double LevelAt(Partial partial, double frequency, double time)
    {
        if (frequency > Highest)
            return 0;
        var below = _instrument.Body / frequency;
        var swell = Swell(time);
        var brightness = Math.Pow(partial.Ratio, Brightness * (_note.Force * swell - 1));
        var level = partial.Level * Envelope(time) * swell * brightness / (1 + below * below);
        if (_syllable is not null)
            return level * _syllable.Level(frequency, time);
        return level * (_instrument.IsHeld ? Bloom(partial, time) : Math.Exp(-time / (partial.Ring * _ringing)));
    }

    /// <summary>What is blown begins round: its overtones come in after its lowest tone, the highest last.</summary>
    double Bloom(Partial partial, double time) =>
        partial.Ratio <= 1 ? 1 : 1 - Math.Exp(-time / (_instrument.Attack * partial.Ratio * BloomTime));

    /// <summary>
    /// How strongly a held note is blown: most in its middle, the more so the longer it lasts, and in step with its vibrato.
    /// </summary>
    double Swell(double time)
    {
        if (!_instrument.IsHeld)
            return 1;
        var fromMiddle = 1 - Math.Sin(Math.PI * Math.Min(1, time / _note.Length));
        var vibrato = Math.Min(0.2, 1.5 * _instrument.Vibrato) * Sway(time);
        return (1 - Math.Min(0.35, 0.4 * _note.Length) * fromMiddle) * (1 + vibrato);
    }

    /// <summary>The attack and release envelope, which all partials share.</summary>
    double Envelope(double time)
    {
        var level = Math.Min(1, time / _instrument.Attack);
        if (_instrument.Purr is (> 0, _) purr)
            level *= 1 - purr.Depth * (0.5 - 0.5 * Math.Cos(Math.Tau * purr.Speed * time));
        return Release > 0 && time > _note.Length ? level * Math.Exp(-(time - _note.Length) / Release) : level;
    }

    void AddAir(Random chance)
    {
        var (loudness, height, ring) = _instrument.Air;
        var filter = Filter.Around(height, AirSharpness);
        var end = _instrument.IsHeld
            ? _samples.Length
            : Math.Min(_samples.Length, ring * AudibleDecays * Recording.Rate);
        var level = 0.0;
        for (var i = 0; i < end; i++)
        {
            if (i % Block == 0)
            {
                var time = (double)i / Recording.Rate;
                level = loudness * Envelope(time) * Swell(time) * (_instrument.IsHeld ? 1 : Math.Exp(-time / ring));
                if (_syllable is not null)
                {
                    level *= _syllable.Breath(time);
                    filter = Filter.Around(height * _syllable.BreathHeight(time), AirSharpness, filter);
                }
            }
            _samples[i] += (float)(filter.Next(chance.NextDouble() * 2 - 1) * level);
        }
    }
}
