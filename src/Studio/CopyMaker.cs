using Studio.Building;

namespace Studio;

/// <summary>Takes over files that the game reads as they are written.</summary>
public sealed class CopyMaker : IMaker
{
    static readonly string[] Endings = [".json", ".txt", ".html"];

    public IEnumerable<Job> Plan(FileStore store) =>
        Endings
            .SelectMany(store.SourcesOf)
            .Where(path => path != FileStore.SkillTable)
            .Select(path => new Job(path, context =>
                context.Write(FileStore.PlaceOf(path) + Path.GetExtension(path), context.Read(path))
            ));
}
