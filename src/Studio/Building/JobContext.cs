using System.Text;

namespace Studio.Building;

/// <summary>
/// Where one job reads and writes. It remembers what the job has read, so that the job is done again when any of it
/// changes, and never otherwise.
/// </summary>
public sealed class JobContext(FileStore store, string source)
{
    readonly SortedDictionary<string, string?> _read = new(StringComparer.Ordinal);
    readonly HashSet<string> _written = [];
    readonly List<Mistake> _mistakes = [];
    readonly List<Mistake> _flaws = [];

    /// <summary>The job's name: the file that it starts from.</summary>
    public string Source { get; } = source;

    /// <summary>What the job has asked for, with the hash that it had; none for what was not there.</summary>
    public IReadOnlyDictionary<string, string?> Inputs => _read;

    public IReadOnlyCollection<string> Outputs => _written;

    public IReadOnlyList<Mistake> Mistakes => _mistakes;

    public IReadOnlyList<Mistake> Flaws => _flaws;

    /// <summary>The hash of a source file or of something made earlier, or none when there is no such thing.</summary>
    public string? HashOf(string path) =>
        _written.Contains(path) ? store.HashOf(path) : _read[path] = store.HashOf(path);

    /// <summary>The bytes of a source file or of something made earlier, or none when there is no such thing.</summary>
    public byte[]? Find(string path) => HashOf(path) is null ? null : store.Read(path);

    public byte[] Read(string path) => Find(path) ?? throw new MistakeException(new Mistake(path, 0, "is missing"));

    public string ReadText(string path) => Encoding.UTF8.GetString(Read(path));

    /// <summary>Goes through a file's lines, less blank ones and those that begin with #; goes on after a mistake in one.</summary>
    public void ForEachLine(string path, Action<Line> use)
    {
        var number = 0;
        foreach (var text in ReadText(path).Split('\n'))
        {
            var line = new Line(path, ++number, text);
            if (!line.IsEmpty)
                Try(() => use(line));
        }
    }

    /// <summary>
    /// Runs some work and records its mistake instead of ending the job, so that one run finds all mistakes.
    /// </summary>
    public void Try(Action work)
    {
        try
        {
            work();
        }
        catch (MistakeException e)
        {
            _mistakes.Add(e.Mistake);
        }
    }

    /// <summary>Notes a mistake that the game can live with, so that it does not keep all else from being built.</summary>
    public void AddFlaw(Mistake flaw) => _flaws.Add(flaw);

    public string Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Stores a built file and returns its path.</summary>
    public string Write(string path, byte[] bytes)
    {
        if (!store.Put(path, bytes))
            throw new MistakeException(new Mistake(path, 0, "is made twice"));
        _written.Add(path);
        return path;
    }
}
