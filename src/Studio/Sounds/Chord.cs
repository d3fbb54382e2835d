namespace Studio.Sounds;

/// <summary>A chord from its usual name, such as "Am7" or "F/C", for patterns that call its notes by number.</summary>
sealed class Chord
{
    /// <summary>Semitones of the third, fifth and seventh above the root; without a seventh the root comes again.</summary>
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [4, 7, 12],
        ["m"] = [3, 7, 12],
        ["7"] = [4, 7, 10],
        ["m7"] = [3, 7, 10],
        ["maj7"] = [4, 7, 11],
        ["6"] = [4, 7, 9],
        ["m6"] = [3, 7, 9],
        ["add9"] = [4, 7, 14],
        ["sus4"] = [5, 7, 12],
        ["7sus4"] = [5, 7, 10],
        ["dim"] = [3, 6, 9],
        ["m7b5"] = [3, 6, 10],
        ["aug"] = [4, 8, 12],
    };

    readonly int _root;
    readonly int _bass;
    readonly int[] _tones;

    Chord(int root, int bass, int[] tones) => (_root, _bass, _tones) = (root, bass, tones);

    public static Chord? Read(string name)
    {
        var parts = name.Split('/');
        var rest = parts[0].AsSpan();
        if (Pitch.TakeName(ref rest) is not { } root || !Kinds.TryGetValue(rest.ToString(), out var tones))
            return null;
        var bass = parts.Length > 1 ? parts[1].AsSpan() : parts[0];
        return Pitch.TakeName(ref bass) is { } lowest ? new Chord(root, lowest, tones) : null;
    }

    public bool Has(int pitch) => (pitch - _bass) % 12 == 0 || _tones.Append(0).Any(t => (pitch - _root - t) % 12 == 0);

    /// <summary>
    /// A note by its number: 1 is the root, 3, 5 and 7 lie above it, 8 is the next octave's 1 and so on; 0 is the lowest
    /// note of the chord, which "F/C" names. The root is one of the twelve notes from G on, near the octave's middle.
    /// </summary>
    /// <param name="isTogether">Whether it is one of several struck together. These all lie in the twelve notes from G on, so
    /// that the hand stays where it is from chord to chord.</param>
    public int Note(int number, int octave, bool isTogether)
    {
        var floor = 12 * (octave + 1) - 5;
        if (number == 0)
            return floor + (_bass + 5) % 12;
        var (octaves, step) = Math.DivRem(number - 1, 7);
        var tone = (_root + 5) % 12 + (step < 2 ? 0 : _tones[step / 2 - 1]);
        return floor + 12 * octaves + (isTogether ? tone % 12 : tone);
    }
}
