using System.Text;
using Engine;

namespace Studio.Building;

/// <summary>What a finished build was made from: the studio, every source file, and each job with what it read and wrote.</summary>
public sealed class Stamp
{
    readonly Dictionary<string, JobRecord> _jobs = [];

    Stamp(string sources) => Sources = sources;

    public Stamp(IReadOnlyDictionary<string, string> sources)
        : this(Summary(sources)) { }

    /// <summary>One text for the studio and all sources: the same text means that there is nothing to do.</summary>
    public string Sources { get; }

    static string Studio => typeof(Stamp).Module.ModuleVersionId.ToString("N");

    public void Add(string job, JobRecord record) => _jobs[job] = record;

    /// <summary>What is known of a job that this studio has done before.</summary>
    public JobRecord? Find(string job) => Sources.StartsWith(Studio) ? _jobs.GetValueOrDefault(job) : null;

    /// <summary>Unless the build is final, the next one looks again at everything.</summary>
    public void Save(string file, bool isFinal)
    {
        var text = new StringBuilder().Append(isFinal ? Sources : Studio).Append('\n');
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
        var stamp = new Stamp(lines.MoveNext() ? lines.Current : "");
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
    }

    static string Summary(IReadOnlyDictionary<string, string> sources)
    {
        var list = string.Join('\n', sources.Select(s => $"{s.Key} {s.Value}"));
        return Studio + PackageHash.Of(Encoding.UTF8.GetBytes(list));
    }
}
