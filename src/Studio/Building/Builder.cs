using System.Collections.Concurrent;

namespace Studio.Building;

/// <summary>
/// Turns a content folder into a folder that the game reads. The target changes as a whole, when everything went well,
/// or not at all.
/// </summary>
public sealed class Builder(string content, string target, IReadOnlyList<IMaker> makers)
{
    const string StampName = "stamp";

    readonly ConcurrentBag<Mistake> _flaws = [];
    readonly string _next = target + ".new";
    readonly string _last = target + ".old";

    /// <summary>Stands for the fonts that the makers draw with, which lie outside the content.</summary>
    public string Font { get; init; } = Pictures.Fonts.Hash;

    /// <summary>How many jobs the last build had to do; none when all was as before.</summary>
    public int JobsDone { get; private set; }

    /// <summary>
    /// Mistakes that spoil only their own file and don't stop the build. Each build reports them again until they are
    /// mended.
    /// </summary>
    public IReadOnlyList<Mistake> Flaws => Sorted(_flaws);

    /// <summary>Builds, and returns the mistakes that kept it from finishing.</summary>
    public IReadOnlyList<Mistake> Build()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(target))!);
        using var turn = WaitForTurn();
        Recover();
        var store = new FileStore(content, _next);
        var stamp = new Stamp(Font, store.Sources);
        var known = Stamp.Load(Path.Combine(target, StampName)) is { } last && last.HasToolsOf(stamp) ? last : null;
        if (known?.HasSourcesOf(stamp) == true)
            return [];

        foreach (var maker in makers)
        {
            var mistakes = Run(maker.Plan(store).ToList(), store, known, stamp);
            if (mistakes.Count > 0)
            {
                Delete(_next);
                return mistakes;
            }
        }
        Directory.CreateDirectory(_next);
        stamp.Save(Path.Combine(_next, StampName), isFinal: _flaws.IsEmpty);
        Replace();
        return [];
    }

    List<Mistake> Run(List<Job> jobs, FileStore store, Stamp? known, Stamp stamp)
    {
        var mistakes = new ConcurrentBag<Mistake>();
        // Jobs are handed out one by one: the default partitioner hands out chunks, in which long jobs would queue
        // behind each other.
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job =>
        {
            if ((Reuse(known?.Find(job.Name), store) ?? Do(job, store, mistakes)) is not { } record)
                return;
            lock (stamp)
                stamp.Add(job.Name, record);
        });
        return Sorted(mistakes);
    }

    static List<Mistake> Sorted(IEnumerable<Mistake> mistakes) =>
        [.. mistakes.Distinct().OrderBy(m => m.File, StringComparer.Ordinal).ThenBy(m => m.Line)];

    JobRecord? Reuse(JobRecord? record, FileStore store)
    {
        if (record is null || record.Inputs.Any(input => store.HashOf(input.Key) != input.Value))
            return null;
        foreach (var path in record.Outputs)
            store.Put(path, File.ReadAllBytes(Path.Combine(target, path)));
        return record;
    }

    /// <summary>Runs a job and returns its record for the stamp; none while it has flaws, so that it runs again.</summary>
    JobRecord? Do(Job job, FileStore store, ConcurrentBag<Mistake> mistakes)
    {
        var context = new JobContext(store, job.Name);
        context.Try(() => job.Make(context));
        foreach (var mistake in context.Mistakes)
            mistakes.Add(mistake);
        foreach (var flaw in context.Flaws)
            _flaws.Add(flaw);
        lock (this)
            JobsDone++;
        return context.Flaws.Count > 0
            ? null
            : new JobRecord(new Dictionary<string, string?>(context.Inputs), [.. context.Outputs]);
    }

    /// <summary>Takes the lock file, so that two builds never write to the target at once.</summary>
    FileStream WaitForTurn()
    {
        while (true)
        {
            try
            {
                return new FileStream(target + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (File.Exists(target + ".lock"))
            {
                Thread.Sleep(50);
            }
        }
    }

    /// <summary>Mends what a build that was killed has left behind.</summary>
    void Recover()
    {
        Delete(_next);
        if (!Directory.Exists(target) && Directory.Exists(_last))
            Retry.WhileAnyFileIsInUse(() => Directory.Move(_last, target));
        Delete(_last);
    }

    void Replace()
    {
        if (Directory.Exists(target))
            Retry.WhileAnyFileIsInUse(() => Directory.Move(target, _last));
        Retry.WhileAnyFileIsInUse(() => Directory.Move(_next, target));
        Delete(_last);
    }

    static void Delete(string folder) =>
        Retry.WhileAnyFileIsInUse(() =>
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
        });
}
