using Studio.Building;

namespace Studio.Sounds;

/// <summary>
/// Reads one sound out of a ".score" file, which may hold many.
/// <code>
/// key C D E G A                                         # the only notes that the file's sounds may use
/// sound bgm_0002 loop tempo=96 bar=8 order="A A B"      # two steps a beat, or grid=; 50 ms without a tempo
/// part tune musicbox volume=0.8 pan=0.2 reverb=0.3 octave=5
/// section A                                             # and "section A2 like=A", which writes only some lines anew
/// section B force=0.8                                   # softer than the others, and rounder
/// chords C Am | F G7
/// tune  e5:2 g5 c6! - a5:3 | f5>g5 c5+e5:4 _:3          # _ holds on, ! is louder, ? softer, > glides
/// tune  1 3 5 8 7 5 3 1                                 # notes of the chord; , and ' are an octave down and up
/// tune  - 3+5+7 - 3+5+7                                 # struck together they lie close, whatever the root
/// mya   mu@e4:2 nyo@g4>c5:4                             # what a creature says
/// tune+brush c5 e5                                      # several play the same
/// brush x-xx-xX-                                        # an instrument may play without a part of its own
/// </code>
/// </summary>
sealed class ScoreReader
{
    /// <summary>Seconds of a step where there is no tempo.</summary>
    const double EffectStep = 0.05;

    readonly Dictionary<string, Instrument> _instruments = [];
    readonly Dictionary<string, Part> _parts = [];
    readonly Dictionary<string, Section> _sections = [];
    readonly string _name;

    Key _key = Key.Any;
    bool _isInside;
    bool _isLoop;
    string? _place;
    string[] _order = [];
    double _step;
    double _bar;
    double _swing;
    double _lead;
    float _loudness;
    Section _section = null!;

    ScoreReader(JobContext context, string path, string name)
    {
        _name = name;
        context.ForEachLine("content/sounds/instruments", line =>
        {
            var instrument = Instrument.Read(line);
            _instruments[instrument.Name] = instrument;
        });
        context.ForEachLine(path, Read);
    }

    public static Score Read(JobContext context, string path, string name) =>
        new ScoreReader(context, path, name).Finish();

    void Read(Line line)
    {
        if (line.Take("sound") is not null)
        {
            _isInside = line.Word("the name") == _name;
            if (_isInside)
                ReadSound(line);
        }
        else if (line.Take("key") is not null)
        {
            _key = Key.Read(line);
        }
        else if (_isInside)
        {
            ReadLine(line);
        }
    }

    void ReadSound(Line line)
    {
        _isLoop = line.Take("loop") is not null;
        _place = line.Setting("in") is { Length: > 0 } place ? place : null;
        var (tempo, grid) = (line.Setting("tempo", 0f), line.Setting("grid", 2f));
        _step = tempo > 0 ? 60 / tempo / grid : EffectStep;
        _bar = line.Setting("bar", 8f);
        _swing = line.Setting("swing", 0f);
        _lead = line.Setting("lead", 0f);
        _loudness = line.Setting("loud", -18f);
        _order = line.Setting("order").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        line.End();
        _sections[""] = _section = new Section(_bar, _key);
    }

    void ReadLine(Line line)
    {
        var word = line.Word("what it is");
        if (word == "section")
            ReadSection(line);
        else if (word == "chords")
            _section.ReadChords(line);
        else if (word == "part")
            AddPart(line.Word("the name"), line.Word("the instrument"), line);
        else
            _section.Add([.. word.Split('+').Select(name => PartFor(name, line))], line);
        line.End();
    }

    void ReadSection(Line line)
    {
        _section = new Section(line.Setting("bar", (float)_bar), _key, line.Setting("force", 1f));
        _sections[line.Word("the name")] = _section;
        if (line.Setting("like") is { Length: > 0 } other)
            _section.Borrow(line.Choose("section", other, _sections));
    }

    Part PartFor(string name, Line line) => _parts.GetValueOrDefault(name) ?? AddPart(name, name, line);

    Part AddPart(string name, string instrument, Line line) =>
        _parts[name] = new(
            name,
            line.Choose("instrument", instrument, _instruments),
            line.Setting("volume", 1f),
            line.Setting("pan", 0f),
            line.Setting("reverb", 0.2f),
            (int)line.Setting("octave", 4f),
            line.Setting("strum", 0f)
        );

    Score Finish()
    {
        var notes = new List<Note>();
        var passages = new List<Passage>();
        var start = _lead;
        foreach (var name in _order.Length > 0 ? _order : [""])
        {
            if (!_sections.TryGetValue(name, out var section))
                throw new MistakeException(new Mistake(_name, 0, $"has no section \"{name}\""));
            var (steps, length) = section.Play();
            foreach (var step in steps)
                notes.Add(ToNote(step with { Force = step.Force * section.Force }, steps, start));
            passages.Add(new Passage(name, section, start, _step));
            start += length * _step;
        }
        return new Score(_name, _place, [.. notes], [.. passages], start, _isLoop, _loudness);
    }

    Note ToNote(Step step, List<Step> steps, double start)
    {
        // The notes of a strummed chord follow each other from the lowest up.
        var below = steps.Count(s => s.Part == step.Part && s.Start == step.Start && s.Pitch < step.Pitch);
        var at = start + TimeOf(step.Start) + below * step.Part.Strum;
        var length = Math.Round(TimeOf(step.Start + step.Length) - TimeOf(step.Start), 4);
        return new Note(
            step.Part,
            at,
            length,
            step.Pitch,
            step.GlideTo,
            step.Force * Weight(step.Start),
            step.Syllable
        );
    }

    /// <summary>A step's accent: strongest on a bar's first beat, lightest between beats.</summary>
    double Weight(double step) =>
        !_isLoop ? 1
        : step % _bar == 0 ? 1.1
        : step % 2 == 0 ? 1
        : 0.87;

    /// <summary>With swing, every second step comes a little late.</summary>
    double TimeOf(double step) => (step + (step % 2 == 1 ? _swing : 0)) * _step;
}
