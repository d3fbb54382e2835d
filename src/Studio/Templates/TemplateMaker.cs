using Studio.Building;

namespace Studio.Templates;

/// <summary>Takes over templates, clips and animators' controllers, and looks for wrong names in them.</summary>
public sealed class TemplateMaker : IMaker
{
    static readonly string[] Folders = ["content/templates/", "content/packages/"];
    static readonly string[] Endings = [".tmpl", ".clip", ".anim"];

    public IEnumerable<Job> Plan(FileStore store)
    {
        var files = Endings.SelectMany(store.SourcesOf).Where(path => Folders.Any(path.StartsWith)).ToList();
        var made = store.Made("resources/").Concat(store.Made("parts/")).ToList();
        return files.Count == 0
            ? []
            : [Job.About(Folders[0], files.Concat(made), context => Make(context, files, made))];
    }

    static void Make(JobContext context, List<string> files, List<string> made)
    {
        var sources = files.ToDictionary(file =>
            context.Write(FileStore.PlaceOf(file) + Path.GetExtension(file), context.Read(file))
        );
        new Inspector(context, [.. made, .. sources.Keys], sources).Inspect();
    }
}
