namespace Studio.Sounds;

/// <summary>Notes as numbers of semitones: middle C, "c4", is 60 and a4 at 440 Hz is 69.</summary>
static class Pitch
{
    const string Names = "c d ef g a b";
    static readonly string[] Sharps = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    public static double Frequency(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>A note's name, with a sharp for the black keys.</summary>
    public static string NameOf(int pitch) => $"{Sharps[pitch % 12]}{pitch / 12 - 1}";

    /// <summary>Reads the letter of a note or chord and a "#" or "b" behind it off the front of a text; null if there is none.</summary>
    public static int? TakeName(ref ReadOnlySpan<char> text)
    {
        var name = text.IsEmpty ? -1 : Names.IndexOf(char.ToLowerInvariant(text[0]));
        if (name < 0 || text[0] == ' ')
            return null;
        text = text[1..];
        if (text.StartsWith("#") || text.StartsWith("b"))
        {
            name += text[0] == '#' ? 1 : -1;
            text = text[1..];
        }
        return name;
    }

    /// <summary>Reads a note such as "f#5"; null if it is none.</summary>
    public static int? Read(ReadOnlySpan<char> text) =>
        TakeName(ref text) is { } name && int.TryParse(text, out var octave) ? name + 12 * (octave + 1) : null;
}
