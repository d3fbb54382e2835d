/*
 * Finds the scores that a name fits, plays them at once in the constructor and keeps each with its
 * recording, which both the sound file and the report are then made from. The report measures the
 * finished recording for its first lines. For the level of each part it mixes the score again,
 * once whole and once for the part alone. Melodies and clashes are worked out from the notes and
 * passages, without any sound.
 */
using Studio.Building;

namespace Studio.Sounds;

/// <summary>
/// Plays scores and measures them, for whoever writes them. It reads "content/sounds" as it is, so no build is needed.
/// </summary>
public sealed class Rehearsal
{
    /// <summary>Notes that begin within these seconds are heard as struck together.</summary>
    const double Together = 0.02;

    /// <summary>Notes a semitone apart rub when they sound together for these seconds.</summary>
    const double Rub = 0.3;

    /// <summary>What has faded by this much no longer rubs: the decay times in which a note falls by 8 dB.</summary>
    const double Faded = 0.92;

    readonly List<(Score Score, Recording Recording)> _played;

    /// <param name="name">A sound, or a score file with all its sounds.</param>
    public Rehearsal(string root, string name)
    {
        var store = new FileStore(Path.Combine(root, "content"), Path.Combine(root, "build/content"));
        var context = new JobContext(store, "rehearsal");
        var scores =
            from path in store.SourcesOf(".score")
            from sound in SoundMaker.NamesIn(context.ReadText(path))
            where name == sound || name == Path.GetFileNameWithoutExtension(path)
            select ScoreReader.Read(context, path, sound);
        // The query is lazy, so this is where the scores are read, and once only. It has to come
        // before the check of the context's mistakes.
        var found = scores.ToList();
        if (found.Count == 0)
            throw new MistakeException(new Mistake("content/sounds", 0, $"has no score and no sound \"{name}\""));
        if (context.Mistakes.Count > 0)
            throw new MistakeException(context.Mistakes[0]);
        // Scores are played in parallel, but AsOrdered keeps them in the order in which they were
        // found, for the file as for the report.
        _played = [.. found.AsParallel().AsOrdered().Select(score => (score, Orchestra.Play(score)))];
    }

    public void Write(string file) => WaveFile.Write(file, _played.Select(played => played.Recording));

    public IEnumerable<string> Report() => _played.SelectMany(played => Report(played.Score, played.Recording));

    /// <summary>
    /// A clash is told by section, bar and step, not by time, so one that comes back whenever its
    /// section is repeated gives equal lines, and Distinct leaves one.
    /// </summary>
    static IEnumerable<string> Report(Score score, Recording recording) =>
        [
            $"{score.Name}: {(double)recording.Length / Recording.Rate:0.0} s, {Loudness.Of(recording):0.0} LUFS, "
                + $"{Loudness.OfLoudestMoment(recording):0.0} in its loudest 100 ms, peak {recording.Peak:0.00}, "
                + $"sides {SidesOf(recording):0} dB",
            $"  octave from {string.Concat(Enumerable.Range(0, Spectrum.Octaves).Select(i => $"{Spectrum.Lowest * Math.Pow(2, i), 7:0}"))} Hz",
            $"          has {string.Concat(Spectrum.Of(recording).Select(level => $"{level, 7:0.0}"))} dB of the whole",
            "  part       level  from to    section  steps in chord  usual rhythm",
            .. ReportParts(score),
            .. FindClashes(score).Distinct().Select(clash => "  a semitone apart: " + clash),
            "",
        ];

    /// <summary>How much softer the difference between left and right is than their sum.</summary>
    static double SidesOf(Recording recording)
    {
        // Both sums are powers, hence the factor 10 below: a hundredth of the power in the
        // difference gives -20 dB. Equal sides give minus infinity, and a sound on one side only
        // gives 0.
        var sides = recording.Left.Zip(recording.Right, (left, right) => (left - right) * (left - right)).Sum();
        var middle = recording.Left.Zip(recording.Right, (left, right) => (left + right) * (left + right)).Sum();
        return 10 * Math.Log10(sides / middle);
    }

    static IEnumerable<string> ReportParts(Score score)
    {
        var whole = Measure(score);
        // A part's level is that of its notes alone less that of the whole mix: -26 against -20 is
        // shown as -6.0. Both are measured before the score's gain, which would cancel out anyway.
        return score
            .Notes.GroupBy(note => note.Part)
            .AsParallel()
            .AsOrdered()
            .SelectMany(notes => ReportPart(notes.Key, Measure(score with { Notes = [.. notes] }) - whole));

        IEnumerable<string> ReportPart(Part part, double level)
        {
            var start = $"  {part.Name, -9} {level, 6:0.0}";
            var notes = score.Notes.Where(note => note.Part == part).ToList();
            if (!IsTuned(notes))
                return [start];
            var (lowest, highest) = (
                notes.Min(note => Math.Min(note.Pitch, note.GlideTo)),
                notes.Max(note => Math.Max(note.Pitch, note.GlideTo))
            );
            start += $"  {Pitch.NameOf((int)lowest), -4} {Pitch.NameOf((int)highest), -4} ";
            // A section played several times is judged by its first passage only. Where no section
            // has a melody, DefaultIfEmpty still leaves one row, so that the part's level and
            // range are printed.
            var sections = score
                .Passages.DistinctBy(passage => passage.Name)
                .Select(passage => (passage.Name, Melody: Melody.Of(passage, NotesIn(score, passage, notes))))
                .Where(section => section.Melody is not null)
                .Select(section =>
                    $" {section.Name, -7} {Percent(section.Melody!.Steps), 6} {Percent(section.Melody.InChord), 8}"
                    + $"  {section.Melody.Rhythm} {section.Melody.Returns} of {section.Melody.Bars}"
                )
                .DefaultIfEmpty("");
            return sections.Select((section, index) => (index == 0 ? start : new string(' ', start.Length)) + section);
        }
    }

    static string Percent(double? share) => share is null ? "" : $"{share * 100:0}%";

    static double Measure(Score score) => Orchestra.LoudnessOf(score, Orchestra.Mix(score));

    /// <summary>Whoever only plays "x" has no tune.</summary>
    static bool IsTuned(IEnumerable<Note> notes) =>
        notes.Any(note => note.Pitch != note.Part.Instrument.Pitch || note.GlideTo != note.Pitch);

    static IEnumerable<Note> NotesIn(Score score, Passage passage, IEnumerable<Note> notes)
    {
        // A passage lasts until the first one listed that starts later, the last until the score
        // ends; this relies on passages being in order of time. A note right on the border belongs
        // to the later passage.
        var end = score.Passages.FirstOrDefault(next => next.Start > passage.Start)?.Start ?? score.Length;
        return notes.Where(note => note.Start >= passage.Start && note.Start < end);
    }

    /// <summary>Notes a semitone apart that are struck together, or held or left ringing together.</summary>
    static IEnumerable<string> FindClashes(Score score)
    {
        // Parts are taken or left as a whole: one with a single tuned note brings all its notes
        // along. The order by start lets the search below stop at the first note that begins after
        // this one has ended.
        var tuned = score.Notes.GroupBy(note => note.Part).Where(IsTuned).SelectMany(notes => notes);
        var notes = tuned.OrderBy(note => note.Start).ToList();
        for (var i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            foreach (var next in notes.Skip(i + 1).TakeWhile(next => next.Start < EndOf(note)))
            {
                // Notes struck together clash however short they are. Others must overlap for
                // longer than Rub: if the first ends at 1.0 s, one that starts at 0.5 s and lasts
                // beyond that clashes, but one from 0.8 s doesn't.
                var isStruckToo = next.Start - note.Start < Together;
                if (
                    Math.Abs(next.Pitch - note.Pitch) == 1
                    && (isStruckToo || Math.Min(EndOf(note), EndOf(next)) - next.Start > Rub)
                )
                    yield return $"{PlaceOf(score, next)} {Describe(note)} and {Describe(next)}";
            }
        }
    }

    /// <summary>When a note has ended or faded.</summary>
    static double EndOf(Note note)
    {
        var (instrument, end) = (note.Part.Instrument, note.Start + note.Length);
        // With a ring of 1, middle C has faded after 0.92 s, and a note two octaves higher after
        // 0.46 s. A held note lasts as written, one with a release until it ends or fades, and one
        // left ringing fades whatever its written length.
        var faded = note.Start + Faded * instrument.RingAt(note.Pitch);
        return instrument.IsHeld ? end
            : instrument.Release > 0 ? Math.Min(end, faded)
            : faded;
    }

    static string PlaceOf(Score score, Note note)
    {
        var passage = score.Passages.Last(passage => passage.Start <= note.Start);
        // Bars and steps count from 0 here and from 1 in the report: step 17 in bars of 16 becomes
        // bar 2 step 2. TrimStart drops the space that a passage without a name would leave in
        // front.
        var (bar, step) = Math.DivRem(passage.StepAt(note.Start), (int)passage.Section.Bar);
        return $"{passage.Name} bar {bar + 1} step {step + 1}:".TrimStart();
    }

    static string Describe(Note note) => $"{note.Part.Name} {Pitch.NameOf((int)note.Pitch)}";
}
