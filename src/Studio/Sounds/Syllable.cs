namespace Studio.Sounds;

/// <summary>A syllable such as "nyo", as a mouth forms it over one note: each letter has its resonances.</summary>
sealed class Syllable
{
    /// <summary>Seconds in which the mouth goes from one letter to the next.</summary>
    const double Glide = 0.045;

    /// <summary>Makes a voice about as loud as an instrument.</summary>
    const double Gain = 0.4;

    /// <summary>Consonants never take more than this share of a note.</summary>
    const double MaxConsonants = 0.5;

    /// <summary>A resonance that all letters share, in Hz.</summary>
    const double Fourth = 3800;

    /// <summary>Where the second resonance lies in the middle of all letters, in Hz.</summary>
    const double Middle = 1500;

    static readonly Dictionary<char, Letter> Letters = new()
    {
        ['a'] = new(850, 1350, 2700, Voice: 0.45),
        ['i'] = new(290, 2450, 3100, Voice: 1.9),
        ['u'] = new(340, 1200, 2400, Voice: 1.7),
        ['e'] = new(530, 1950, 2700, Voice: 1.1),
        ['o'] = new(500, 760, 2500, Voice: 1),
        ['N'] = new(270, 1100, 2400, Voice: 1.5),
        ['m'] = new(260, 1000, 2200, Voice: 1.25, Length: 0.07),
        ['n'] = new(280, 1600, 2600, Voice: 1.2, Length: 0.055),
        ['y'] = new(300, 2500, 3200, Voice: 1.5, Length: 0.06),
        ['w'] = new(320, 750, 2300, Voice: 1.25, Length: 0.07),
        ['r'] = new(400, 1500, 2000, Voice: 0.4, Length: 0.03),
        ['b'] = new(220, 800, 2200, Voice: 1.4, Length: 0.035),
        ['d'] = new(240, 1700, 2600, Voice: 1.4, Length: 0.03),
        ['z'] = new(280, 1750, 2700, Voice: 0.9, Breath: 2, Length: 0.05),
        ['g'] = new(220, 1900, 2500, Voice: 1.6, Length: 0.035),
        ['p'] = new(350, 900, 2400, Voice: 0.03, Breath: 2.5, Length: 0.012),
        ['k'] = new(350, 2000, 2700, Voice: 0.03, Breath: 3, Length: 0.018),
        ['t'] = new(380, 1800, 2800, Voice: 0.03, Breath: 3, Length: 0.014),
        ['s'] = new(350, 1800, 2800, Voice: 0.03, Breath: 2.5, Length: 0.06),
        ['h'] = new(500, 1500, 2700, Voice: 0.3, Breath: 2.5, Length: 0.05),
    };

    readonly List<(double End, Letter Letter)> _letters = [];
    readonly double _mouth;

    /// <param name="mouth">The size of the mouth: higher is smaller, with higher resonances.</param>
    public Syllable(string text, double length, double mouth)
    {
        _mouth = mouth;
        var letters = text.Select(c => Letters[c]).ToList();
        var consonants = letters.Sum(letter => letter.Length);
        var pace = Math.Min(1, length * MaxConsonants / consonants);
        var vowel = (length - consonants * pace) / Math.Max(1, letters.Count(letter => letter.Length == 0));
        var end = 0.0;
        foreach (var letter in letters)
        {
            end += letter.Length == 0 ? vowel : letter.Length * pace;
            _letters.Add((end, letter));
        }
    }

    public static bool CanRead(string text) => text.Length > 0 && text.All(Letters.ContainsKey);

    /// <summary>How loud a tone of some frequency leaves the mouth.</summary>
    public double Level(double frequency, double time)
    {
        var shape = ShapeAt(time);
        var height = frequency / _mouth;
        return Gain
            * shape.Voice
            * Resonance(height, shape.First, 110)
            * Resonance(height, shape.Second, 100)
            * Resonance(height, shape.Third, 160)
            * Resonance(height, Fourth, 300);
    }

    /// <summary>How much breath is heard, where 1 is that of a vowel.</summary>
    public double Breath(double time) => ShapeAt(time).Breath;

    /// <summary>How high the breath sounds, against the pitch that its instrument names: a whisper has vowels too.</summary>
    public double BreathHeight(double time) => ShapeAt(time).Second / Middle;

    Letter ShapeAt(double time)
    {
        var index = _letters.FindIndex(letter => time < letter.End);
        if (index < 0)
            return _letters[^1].Letter;
        var (end, letter) = _letters[index];
        var start = index > 0 ? _letters[index - 1].End : 0;
        var glide = Math.Min(Glide, end - start);
        if (index > 0 && time - start < glide / 2)
            return Letter.Mix(_letters[index - 1].Letter, letter, 0.5 + (time - start) / glide);
        if (index + 1 < _letters.Count && end - time < glide / 2)
            return Letter.Mix(letter, _letters[index + 1].Letter, 0.5 - (end - time) / glide);
        return letter;
    }

    /// <summary>What a resonance of some height and width makes of a tone: much at its height, and ever less above.</summary>
    static double Resonance(double frequency, double height, double width)
    {
        var (square, highest) = (frequency * frequency, height * height);
        return highest / Math.Sqrt((highest - square) * (highest - square) + width * width * square);
    }

    /// <summary>The mouth's three resonances in Hz, and the levels of voice and breath.</summary>
    /// <param name="Length">The seconds of a consonant. Vowels share what is left of the note.</param>
    readonly record struct Letter(
        double First,
        double Second,
        double Third,
        double Voice,
        double Breath = 1,
        double Length = 0
    )
    {
        public static Letter Mix(Letter from, Letter to, double share)
        {
            var smooth = share * share * (3 - 2 * share);
            return new Letter(
                Between(from.First, to.First),
                Between(from.Second, to.Second),
                Between(from.Third, to.Third),
                Between(from.Voice, to.Voice),
                Between(from.Breath, to.Breath)
            );

            double Between(double one, double other) => one + (other - one) * smooth;
        }
    }
}
