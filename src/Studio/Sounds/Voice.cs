namespace Studio.Sounds;

/// <summary>The formants of sung vowels: which frequencies each shape of the mouth lets through.</summary>
static class Voice
{
    /// <summary>The share of a note in which the mouth moves; then it keeps its last shape.</summary>
    const double Moving = 0.45;

    static readonly Dictionary<char, (double First, double Second, double Level)> Shapes = new()
    {
        ['a'] = (850, 1300, 1),
        ['i'] = (320, 2500, 0.8),
        ['u'] = (380, 900, 0.75),
        ['e'] = (520, 2000, 0.9),
        ['o'] = (540, 950, 0.9),
        ['m'] = (250, 700, 0.28),
        ['n'] = (280, 1500, 0.3),
        ['p'] = (300, 800, 0.02),
    };

    /// <summary>The loudness of a tone of some frequency, at a share of the note's length.</summary>
    public static double Level(Instrument singer, double frequency, double share)
    {
        var at = Math.Clamp(share / Moving, 0, 1) * (singer.Vowels.Length - 1);
        var (from, to) = (Shapes[singer.Vowels[(int)at]], Shapes[singer.Vowels[(int)Math.Ceiling(at)]]);
        var mix = at - (int)at;
        var first = (from.First + (to.First - from.First) * mix) * singer.Mouth;
        var second = (from.Second + (to.Second - from.Second) * mix) * singer.Mouth;
        var level = from.Level + (to.Level - from.Level) * mix;
        return level * (0.12 + Near(frequency, first, 260) + 0.55 * Near(frequency, second, 420));
    }

    static double Near(double frequency, double middle, double width) =>
        1 / (1 + (frequency - middle) * (frequency - middle) / (width * width));
}
