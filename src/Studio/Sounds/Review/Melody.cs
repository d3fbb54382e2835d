namespace Studio.Sounds;

/// <summary>How a part moves in one section, counted over the highest notes that it strikes.</summary>
/// <param name="Steps">The share of notes that lie at most two semitones from the one before. The others leap.</param>
/// <param name="InChord">The share of notes that belong to their chord; none where there are no chords.</param>
/// <param name="Rhythm">The rhythm that most of its bars have, such as "x--xx-x-".</param>
/// <param name="Returns">In how many of its bars that is so.</param>
/// <param name="Bars">How many bars it strikes notes in.</param>
sealed record Melody(double Steps, double? InChord, string Rhythm, int Returns, int Bars)
{
    /// <summary>None for a part that hardly moves.</summary>
    public static Melody? Of(Passage passage, IEnumerable<Note> notes)
    {
        var tops = notes
            .GroupBy(note => passage.StepAt(note.Start))
            .OrderBy(struck => struck.Key)
            .Select(struck => (Step: struck.Key, Pitch: (int)struck.Max(note => note.Pitch)))
            .ToList();
        if (tops.Count < 3)
            return null;
        var moves = tops.Zip(tops.Skip(1), (one, next) => Math.Abs(next.Pitch - one.Pitch)).ToList();
        var inChord = tops.Select(top => passage.Section.ChordAt(top.Step)?.Has(top.Pitch)).ToList();
        var bar = (int)passage.Section.Bar;
        var rhythms = tops.GroupBy(top => top.Step / bar, top => top.Step % bar)
            .Select(steps => string.Concat(Enumerable.Range(0, bar).Select(step => steps.Contains(step) ? 'x' : '-')))
            .ToList();
        var usual = rhythms.CountBy(rhythm => rhythm).MaxBy(rhythm => rhythm.Value);
        return new Melody(
            Share(moves, move => move <= 2),
            inChord.Contains(null) ? null : Share(inChord, isInside => isInside == true),
            usual.Key,
            usual.Value,
            rhythms.Count
        );
    }

    static double Share<T>(List<T> all, Func<T, bool> isCounted) => (double)all.Count(isCounted) / all.Count;
}
