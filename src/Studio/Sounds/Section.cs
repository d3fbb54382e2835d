using Studio.Building;

namespace Studio.Sounds;

/// <summary>A stretch of music that a score can play several times. Places and lengths are in steps.</summary>
sealed class Section(double bar, Key key, double force = 1)
{
    readonly List<(double Until, Chord Chord)> _chords = [];
    readonly Dictionary<Part, List<(string Word, Line Line)>> _words = [];

    /// <summary>The parts whose lines are another section's. A line of their own replaces these.</summary>
    readonly HashSet<Part> _borrowed = [];

    bool _hasBorrowedChords;

    public double Bar => bar;

    /// <summary>How strongly it is played, beside the other sections.</summary>
    public double Force => force;

    double ChordsEnd => _chords.Count > 0 ? _chords[^1].Until : 0;

    /// <summary>Takes over another section's chords and lines, until they are written anew.</summary>
    public void Borrow(Section other)
    {
        _chords.AddRange(other._chords);
        _hasBorrowedChords = true;
        foreach (var (part, words) in other._words)
            _words[part] = words;
        _borrowed.UnionWith(other._words.Keys);
    }

    /// <summary>Reads "C Am | F:6 G:2 | ...": chords share a bar evenly unless they say how long they last.</summary>
    public void ReadChords(Line line)
    {
        if (_hasBorrowedChords)
            _chords.Clear();
        _hasBorrowedChords = false;
        var names = new List<string>();
        while (line.HasMore)
        {
            if (line.Take("|") is null)
                names.Add(line.Word("a chord"));
            else
                AddBar();
        }
        AddBar();

        void AddBar()
        {
            foreach (var name in names)
            {
                var parts = name.Split(':');
                var length = parts.Length > 1 ? Number(line, parts[1]) : bar / names.Count;
                var chord = Chord.Read(parts[0]) ?? throw line.Wrong($"\"{parts[0]}\" is no chord");
                _chords.Add((ChordsEnd + length, chord));
            }
            names.Clear();
        }
    }

    /// <summary>Takes what some parts play together; several lines follow each other.</summary>
    public void Add(Part[] parts, Line line)
    {
        var words = new List<(string, Line)>();
        while (line.HasMore)
            words.Add((line.Word("a note"), line));
        foreach (var part in parts)
        {
            var earlier = _borrowed.Remove(part) ? [] : _words.GetValueOrDefault(part, []);
            _words[part] = [.. earlier, .. words];
        }
    }

    public Chord? ChordAt(double step) => _chords.Find(c => step < c.Until - 0.01).Chord;

    /// <summary>All notes, and the section's length. A part that has less to play than there are chords begins again.</summary>
    public (List<Step> Steps, double Length) Play()
    {
        var steps = new List<Step>();
        var length = ChordsEnd;
        foreach (var (part, words) in _words)
        {
            var at = 0.0;
            do
            {
                var before = at;
                foreach (var (word, line) in words)
                    at = Play(steps, part, word, line, at);
                if (at == before)
                    throw words[0].Line.Wrong("there is nothing to play");
            } while (at < ChordsEnd - 0.01);
            if (ChordsEnd > 0 && at > ChordsEnd + 0.01)
                throw words[0].Line.Wrong($"this takes {at} steps, and the chords only {ChordsEnd}");
            length = Math.Max(length, at);
        }
        return (steps, length);
    }

    double Play(List<Step> steps, Part part, string word, Line line, double at)
    {
        if (word == "|")
            return Math.Abs(Math.IEEERemainder(at, bar)) < 0.01
                ? at
                : throw line.Wrong($"the bar ends after {at % bar} of {bar} steps");
        if (word.Length > 1 && word.All(c => c is 'x' or 'X' or '-'))
            return word.Aggregate(at, (now, hit) => Play(steps, part, hit.ToString(), line, now));
        var force =
            word[^1] == '!' || word == "X" ? 1.35
            : word[^1] == '?' ? 0.6
            : 1;
        var parts = word.TrimEnd('!', '?').Split(':');
        var length = parts.Length > 1 ? Number(line, parts[1]) : 1;
        if (parts[0] == "_")
            Prolong(steps, part, at, length);
        else if (parts[0] != "-")
        {
            var notes = parts[0].Split('+');
            foreach (var note in notes)
                steps.Add(ReadNote(note, notes.Length > 1, part, line, at) with { Length = length, Force = force });
        }
        return at + length;
    }

    static void Prolong(List<Step> steps, Part part, double end, double length)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            if (steps[i].Part == part && Math.Abs(steps[i].Start + steps[i].Length - end) < 0.01)
                steps[i] = steps[i] with { Length = steps[i].Length + length };
        }
    }

    /// <summary>
    /// Reads "x", a note such as "e5", one by its number in the chord, or a glide from one to another, and before it what
    /// a creature says to it, as in "nyo@e5".
    /// </summary>
    Step ReadNote(string text, bool isTogether, Part part, Line line, double at)
    {
        var said = text.IndexOf('@');
        var syllable = said < 0 ? part.Instrument.Syllable : text[..said];
        if (said >= 0 && (part.Instrument.Syllable.Length == 0 || !Syllable.CanRead(syllable)))
            throw line.Wrong($"{part.Name} can't say \"{syllable}\"");
        var ends = text[(said + 1)..].Split('>');
        var from = ReadPitch(ends[0], isTogether, part, line, at);
        var to = ends.Length > 1 ? ReadPitch(ends[1], isTogether, part, line, at) : from;
        if (!key.Has(from) || !key.Has(to))
            throw line.Wrong($"\"{text}\" isn't in the key {key}");
        return new Step(part, at, 0, from, to, 1, syllable);
    }

    int ReadPitch(string text, bool isTogether, Part part, Line line, double at)
    {
        if (text is "x" or "X")
            return part.Instrument.Pitch;
        if (!char.IsDigit(text[0]))
            return Pitch.Read(text) ?? throw line.Wrong($"\"{text}\" is no note");
        var number = text.TrimEnd('\'', ',');
        var octave = part.Octave + text.Count(c => c == '\'') - text.Count(c => c == ',');
        var chord = ChordAt(at) ?? throw line.Wrong("there is no chord to this");
        return chord.Note((int)Number(line, number), octave, isTogether);
    }

    static double Number(Line line, string text) =>
        double.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var number)
            ? number
            : throw line.Wrong($"\"{text}\" should be a number");
}
