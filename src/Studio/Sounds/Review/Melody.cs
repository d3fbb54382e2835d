namespace Studio.Sounds;

/// <summary>How a part moves in one section, counted over the highest notes that it strikes.</summary>
/// <param name="Steps">The share of notes that lie at most two semitones from the one before. The others leap.</param>
/// <param name="InChord">The share of notes that belong to their chord; none where there are no chords.</param>
sealed record Melody(double Steps, double? InChord)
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
        return new Melody(
            Share(moves, move => move <= 2),
            inChord.Contains(null) ? null : Share(inChord, isInside => isInside == true)
        );
    }

    static double Share<T>(List<T> all, Func<T, bool> isCounted) => (double)all.Count(isCounted) / all.Count;
}
