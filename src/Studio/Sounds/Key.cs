using Studio.Building;

namespace Studio.Sounds;

/// <summary>The notes that a score keeps to, in every octave, so that it goes with whatever else is heard.</summary>
sealed class Key
{
    public static readonly Key Any = new([], []);

    readonly string[] _names;
    readonly int[] _notes;

    Key(string[] names, int[] notes) => (_names, _notes) = (names, notes);

    public static Key Read(Line line)
    {
        var (names, notes) = (new List<string>(), new List<int>());
        while (line.HasMore)
        {
            names.Add(line.Word("a note"));
            var rest = names[^1].AsSpan();
            notes.Add(Pitch.TakeName(ref rest) ?? throw line.Wrong($"\"{names[^1]}\" is no note"));
        }
        line.End();
        return new Key([.. names], [.. notes]);
    }

    public bool Has(int pitch) => _notes.Length == 0 || _notes.Any(note => (pitch - note) % 12 == 0);

    public override string ToString() => string.Join(" ", _names);
}
