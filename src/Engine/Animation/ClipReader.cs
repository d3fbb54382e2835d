namespace Engine;

/// <summary>Reads the text of a clip.</summary>
sealed class ClipReader
{
    /// <summary>What a track may be called, and which of the property's numbers it begins with.</summary>
    static readonly Dictionary<string, (string Property, int First)> Names = new()
    {
        ["at"] = ("at", 0),
        ["x"] = ("at", 0),
        ["y"] = ("at", 1),
        ["z"] = ("at", 2),
        ["turn"] = ("turn", 0),
        ["pitch"] = ("turn", 0),
        ["yaw"] = ("turn", 1),
        ["roll"] = ("turn", 2),
        ["scale"] = ("scale", 0),
        ["scalex"] = ("scale", 0),
        ["scaley"] = ("scale", 1),
        ["scalez"] = ("scale", 2),
        ["color"] = ("color", 0),
        ["alpha"] = ("color", 3),
        ["shown"] = ("shown", 0),
    };

    string? _object;

    public ClipReader(string file, string text)
    {
        MotionText.Read(file, text, Read);
        if (Length == 0)
            Length = Tracks.Select(t => t.Keys.End).Concat(Events.Select(e => e.Time)).DefaultIfEmpty().Max();
    }

    public float Length { get; private set; }

    public bool IsLooping { get; private set; }

    public List<Track> Tracks { get; } = [];

    public List<ClipEvent> Events { get; } = [];

    void Read(string[] words, bool isIndented, int line)
    {
        if (isIndented)
            ReadTrack(words, line);
        else if (words[0] == "clip")
            ReadSettings(words);
        else if (char.IsDigit(words[0][0]))
            ReadEvent(words, line);
        else if (words.Length == 1)
            _object = words[0];
        else
            throw new FormatException("an object stands alone on its line, with its tracks indented below it");
    }

    void ReadSettings(string[] words)
    {
        foreach (var word in words.Skip(1))
        {
            if (word == "loop")
                IsLooping = true;
            else if (word.StartsWith("length="))
                Length = TextValues.Number(word["length=".Length..]);
            else
                throw new FormatException($"a clip has no \"{word}\"");
        }
    }

    void ReadEvent(string[] words, int line)
    {
        if (words.Length is not (2 or 3))
            throw new FormatException("a call is a time, a method and at most one argument");
        Events.Add(new ClipEvent(TextValues.Number(words[0]), words[1], words.ElementAtOrDefault(2), line));
    }

    void ReadTrack(string[] words, int line)
    {
        if (_object is null)
            throw new FormatException("there is no object above this track");
        var name = words[0].TrimStart('+');
        var (property, first) = Names.GetValueOrDefault(name, (name, 0));
        if (property == name && !property.Contains('.') && !Names.ContainsKey(name))
            throw new FormatException($"an object has no \"{name}\" to move");
        var ease = property == "shown" ? Ease.Step : Ease.Linear;
        var keys = Curve.Read(words.Skip(1), ease, text => Values(name, text));
        if (name == "turn" && keys.Width == 1)
            first = 2;
        var target = new TrackTarget(_object, property, first, words[0][0] == '+', line);
        Tracks.Add(new Track(target, keys));
    }

    static float[] Values(string name, string text)
    {
        if (name == "color")
            return Color.TryParse(text, out var c)
                ? [c.R, c.G, c.B, c.A]
                : throw new FormatException($"\"{text}\" is no colour");
        if (text is "true" or "false")
            return [text == "true" ? 1 : 0];
        var numbers = TextValues.Numbers(text);
        return name == "scale" && numbers.Length == 1 ? [numbers[0], numbers[0], numbers[0]] : numbers;
    }
}
