using Engine;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Looks for built-in sprites of the same name: templates name them without their sheets.</summary>
public sealed class NameCheck : IMaker
{
    const string Folder = "resources/";
    const string List = ".sheet";

    public IEnumerable<Job> Plan(FileStore store)
    {
        var pictures = store.Made(Folder).Where(path => path.EndsWith(List) || path.EndsWith(".png")).ToList();
        return [Job.About("names of sprites", pictures, context => Check(context, pictures))];
    }

    static void Check(JobContext context, List<string> pictures)
    {
        var sheets = new Dictionary<string, string>();
        foreach (var path in pictures)
        foreach (var name in NamesIn(context, path, pictures))
            if (!sheets.TryAdd(name, path))
                context.AddFlaw(new Mistake(path, 0, $"\"{name}\" is in {sheets[name]} too"));
    }

    static IEnumerable<string> NamesIn(JobContext context, string path, List<string> pictures)
    {
        if (path.EndsWith(List))
            return SpritePlace.ReadList(context.ReadText(path)).Select(place => place.Name);
        return pictures.Contains(Path.ChangeExtension(path, List)) ? [] : [Path.GetFileNameWithoutExtension(path)];
    }
}
