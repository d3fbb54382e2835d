using System.Globalization;
using System.Text.RegularExpressions;

namespace Studio.Building;

/// <summary>
/// One line of an authored file, read word by word: plain words, texts in double quotes, and settings such as
/// <c>icon=heart</c> or <c>text="やあ"</c>, which may stand anywhere after the plain words.
/// </summary>
public sealed partial class Line
{
    readonly string _file;
    readonly int _number;
    readonly string _text;
    readonly Queue<string> _words = new();
    readonly Dictionary<string, string> _settings = [];

    public Line(string file, int number, string text)
    {
        (_file, _number, _text) = (file, number, text);
        if (text.TrimStart().StartsWith('#'))
            return;
        foreach (Match word in Words().Matches(text))
        {
            var value = word.Groups["text"].Success
                ? word.Groups["text"].Value.Replace("\\n", "\n")
                : word.Groups["word"].Value;
            if (word.Groups["key"].Success)
                _settings[word.Groups["key"].Value] = value;
            else
                _words.Enqueue(value);
        }
    }

    public bool IsEmpty => _words.Count == 0 && _settings.Count == 0;

    public bool HasMore => _words.Count > 0;

    /// <summary>Takes the next word if it is one of these.</summary>
    public string? Take(params string[] words) =>
        _words.TryPeek(out var next) && words.Contains(next) ? _words.Dequeue() : null;

    /// <summary>A copy of the line that is read from its start again.</summary>
    public Line Again() => new(_file, _number, _text);

    /// <summary>A line of its own that stands for a part of this one, whose mistakes are told with this one's place.</summary>
    public Line Inner(string text) => new(_file, _number, text);

    /// <summary>A copy of the line with these values in place of {0}, {1} and so on.</summary>
    public Line Filled(int[] values) =>
        new(
            _file,
            _number,
            values.Index().Aggregate(_text, (text, value) => text.Replace($"{{{value.Index}}}", $"{value.Item}"))
        );

    public string Word(string what) => _words.TryDequeue(out var word) ? word : throw Wrong($"{what} is missing");

    public float Number(string what) => ToNumber(Word(what), what);

    /// <summary>A size in pixels, written as 320x120.</summary>
    public (int Width, int Height) Size()
    {
        var word = Word("the size");
        var numbers = word.Split('x');
        return
            numbers.Length == 2 && int.TryParse(numbers[0], out var width) && int.TryParse(numbers[1], out var height)
            ? (width, height)
            : throw Wrong($"the size should look like 320x120, not \"{word}\"");
    }

    /// <summary>Takes a setting off the line, or the default when the line lacks it.</summary>
    public string Setting(string key, string otherwise = "") =>
        _settings.Remove(key, out var value) ? value : otherwise;

    public float Setting(string key, float otherwise) =>
        _settings.Remove(key, out var value) ? ToNumber(value, key) : otherwise;

    /// <summary>Call it when the line is read: a word or setting that nobody took is a mistake.</summary>
    public void End()
    {
        if (_words.Concat(_settings.Keys).FirstOrDefault() is { } word)
            throw Wrong($"\"{word}\" means nothing here");
    }

    /// <summary>Looks a word up in a table, and lists what the table knows when it is not there.</summary>
    public T Choose<T>(string what, string word, IReadOnlyDictionary<string, T> table) =>
        table.TryGetValue(word, out var found)
            ? found
            : throw Wrong($"no {what} \"{word}\"; there are {string.Join(", ", table.Keys)}");

    public MistakeException Wrong(string message) => new(new Mistake(_file, _number, message));

    float ToNumber(string word, string what) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw Wrong($"{what} should be a number, not \"{word}\"");

    [GeneratedRegex("""(?:(?<key>[A-Za-z]+)=)?(?:"(?<text>[^"]*)"|(?<word>[^\s"]+))""")]
    private static partial Regex Words();
}
