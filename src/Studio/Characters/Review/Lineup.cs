using Studio.Building;

namespace Studio.Characters;

/// <summary>All characters side by side, and how well their pieces are told apart.</summary>
public sealed class Lineup
{
    /// <summary>How many kinds of pieces lie on a board.</summary>
    public const int Kinds = 5;

    /// <summary>Reads the characters below the project's folder.</summary>
    public Lineup(string root)
    {
        var store = new FileStore(Path.Combine(root, "content"), Path.Combine(root, "build/content"));
        var context = new JobContext(store, "lineup");
        var designs = store.SourcesOf(".character").Order().Select(path => CharacterDesign.Read(context, path));
        Pieces = [.. designs.Select(design => new PieceLook(design))];
        if (context.Mistakes.Count > 0)
            throw new MistakeException(context.Mistakes[0]);
    }

    public IReadOnlyList<PieceLook> Pieces { get; }

    public IEnumerable<(PieceLook One, PieceLook Other)> Pairs =>
        Pieces.SelectMany((one, index) => Pieces.Skip(index + 1).Select(other => (one, other)));

    /// <summary>The pieces of characters whose numbers are written with commas between them.</summary>
    public List<PieceLook> Choose(string numbers) =>
        [
            .. numbers
                .Split(',')
                .Select(number =>
                    Pieces.FirstOrDefault(piece => $"{piece.Design.Id}" == number)
                    ?? throw new MistakeException(new Mistake(CharacterDesign.PathOf(number), 0, "is missing"))
                ),
        ];

    /// <summary>The figures, for whoever draws a new character.</summary>
    public IEnumerable<string> Report()
    {
        var sets = CountSets(Pieces, Kinds, (_, _) => true);
        foreach (var sight in Sight.All)
        {
            var clear = CountSets(Pieces, Kinds, (one, other) => one.DiffersInColour(other, sight));
            yield return $"{sight.Name}: {clear} of {sets} sets of {Kinds} differ in colour ({(float)clear / sets:P0})";
        }
        var overlaps = Pairs.Select(pair => pair.One.Overlap(pair.Other)).ToList();
        yield return $"silhouettes overlap by {overlaps.Average():P0}, at most by {overlaps.Max():P0}";
        foreach (var (one, other) in Pairs.OrderByDescending(pair => pair.One.Likeness(pair.Other)).Take(5))
            yield return $"{one.Design.Id} and {other.Design.Id} are {one.Likeness(other):P0} alike in shape and marking";
    }

    /// <summary>How many sets of this size there are in which every two pieces go together.</summary>
    public static int CountSets(
        IReadOnlyList<PieceLook> pieces,
        int size,
        Func<PieceLook, PieceLook, bool> goTogether
    ) =>
        size == 1
            ? pieces.Count
            : pieces
                .Select((first, index) => pieces.Skip(index + 1).Where(other => goTogether(first, other)).ToList())
                .Sum(rest => CountSets(rest, size - 1, goTogether));
}
