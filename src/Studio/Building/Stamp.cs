using System.Text;
using Engine;

namespace Studio.Building;

/// <summary>What a finished build was made from: the studio, the font, every source file, and each job with what it read and wrote.</summary>
public sealed class Stamp
{
    readonly Dictionary<string, JobRecord> _jobs = [];

    /// <summary>Names the studio and the font. With another of either, every job is done again.</summary>
    readonly string _tools;

    readonly string _sources;

    Stamp(string tools, string sources) => (_tools, _sources) = (tools, sources);

    public Stamp(string font, IReadOnlyDictionary<string, string> sources)
        : this($"{typeof(Stamp).Module.ModuleVersionId:N} {font}", Summary(sources)) { }

    public bool HasToolsOf(Stamp other) => _tools == other._tools;

    public bool HasSourcesOf(Stamp other) => _sources == other._sources;

    public void Add(string job, JobRecord record) => _jobs[job] = record;

    public JobRecord? Find(string job) => _jobs.GetValueOrDefault(job);

    /// <summary>Saves the stamp. Unless the build is final, the next one checks every job again.</summary>
    public void Save(string file, bool isFinal)
    {
        var text = new StringBuilder().Append($"{_tools}\n{(isFinal ? _sources : "")}\n");
        foreach (var (name, job) in _jobs)
        {
            text.Append($"job\t{name}\n");
            foreach (var (path, hash) in job.Inputs)
                text.Append($"in\t{path}\t{hash}\n");
            foreach (var path in job.Outputs)
                text.Append($"out\t{path}\n");
        }
        File.WriteAllText(file, text.ToString());
    }

    public static Stamp? Load(string file)
    {
        if (!File.Exists(file))
            return null;
        using var lines = File.ReadLines(file).GetEnumerator();
        var stamp = new Stamp(tools: NextLine(), sources: NextLine());
        var job = new JobRecord([], []);
        while (lines.MoveNext())
        {
            var words = lines.Current.Split('\t');
            if (words[0] == "job")
                stamp.Add(words[1], job = new JobRecord([], []));
            else if (words[0] == "in")
                job.Inputs[words[1]] = words[2] == "" ? null : words[2];
            else
                job.Outputs.Add(words[1]);
        }
        return stamp;

        string NextLine() => lines.MoveNext() ? lines.Current : "";
    }

    static string Summary(IReadOnlyDictionary<string, string> sources)
    {
        var list = string.Join('\n', sources.Select(s => $"{s.Key} {s.Value}"));
        return PackageHash.Of(Encoding.UTF8.GetBytes(list));
    }
}
