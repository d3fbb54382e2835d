using Studio.Building;

namespace Studio.Templates;

/// <summary>Takes over templates, clips and animators' controllers, and looks for wrong names in them.</summary>
public sealed class TemplateMaker : IMaker
{
    static readonly string[] Folders = ["content/templates/", "content/packages/"];
    static readonly string[] Endings = [".tmpl", ".clip", ".anim"];

    public IEnumerable<Job> Plan(Shelf shelf)
    {
        var files = Endings.SelectMany(shelf.SourcesOf).Where(path => Folders.Any(path.StartsWith)).ToList();
        var made = shelf.Made("resources/").Concat(shelf.Made("parts/")).ToList();
        return files.Count == 0 ? [] : [Job.About(Folders[0], files.Concat(made), bench => Make(bench, files, made))];
    }

    static void Make(Bench bench, List<string> files, List<string> made)
    {
        var sources = files.ToDictionary(file =>
            bench.Write(Shelf.PlaceOf(file) + Path.GetExtension(file), bench.Read(file))
        );
        new Inspector(bench, [.. made, .. sources.Keys], sources).Inspect();
    }
}
