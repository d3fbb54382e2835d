using Studio.Building;

namespace Studio;

/// <summary>Takes over files that the game reads as they are written.</summary>
public sealed class CopyMaker : IMaker
{
    static readonly string[] Endings = [".json", ".txt", ".html"];

    public IEnumerable<Job> Plan(Shelf shelf) =>
        Endings
            .SelectMany(shelf.SourcesOf)
            .Select(path => new Job(path, bench =>
                bench.Write(Shelf.PlaceOf(path) + Path.GetExtension(path), bench.Read(path))
            ));
}
