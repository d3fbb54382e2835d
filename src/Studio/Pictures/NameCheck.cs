using Engine;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Looks for built-in sprites of the same name: templates name them without their sheets.</summary>
public sealed class NameCheck : IMaker
{
    const string Folder = "resources/";
    const string List = ".sheet";

    public IEnumerable<Job> Plan(Shelf shelf)
    {
        var pictures = shelf.Made(Folder).Where(path => path.EndsWith(List) || path.EndsWith(".png")).ToList();
        return [Job.About("names of sprites", pictures, bench => Check(bench, pictures))];
    }

    static void Check(Bench bench, List<string> pictures)
    {
        var sheets = new Dictionary<string, string>();
        foreach (var path in pictures)
        foreach (var name in NamesIn(bench, path, pictures))
            if (!sheets.TryAdd(name, path))
                bench.AddFlaw(new Mistake(path, 0, $"\"{name}\" is in {sheets[name]} too"));
    }

    static IEnumerable<string> NamesIn(Bench bench, string path, List<string> pictures)
    {
        if (path.EndsWith(List))
            return SpritePlace.ReadList(bench.ReadText(path)).Select(place => place.Name);
        return pictures.Contains(Path.ChangeExtension(path, List)) ? [] : [Path.GetFileNameWithoutExtension(path)];
    }
}
