using Engine;
using Studio.Building;

namespace Studio.Templates;

/// <summary>
/// Takes over templates, clips and animators' controllers, and lets the engine build every template once to find names
/// that don't exist. The game's own components are unknown here; the game's tests check them.
/// </summary>
public sealed class TemplateMaker : IMaker
{
    const string Folder = "content/templates/";

    static readonly string[] Endings = [".tmpl", ".clip", ".anim"];

    public IEnumerable<Job> Plan(Shelf shelf)
    {
        var files = Endings.SelectMany(shelf.SourcesOf).Where(path => path.StartsWith(Folder)).ToList();
        return files.Count == 0
            ? []
            : [new Job(Folder, bench => Make(bench, files, shelf.Made("resources/").ToList()))];
    }

    static void Make(Bench bench, List<string> files, List<string> made)
    {
        foreach (var file in files)
            made.Add(bench.Write(Shelf.PlaceOf(file) + Path.GetExtension(file), bench.Read(file)));
        Template.FaultFound += Report;
        Runtime.Start(new ShelfSource(bench, made));
        // Only the names of pictures matter here; unpacking them would take most of the time.
        AssetLibrary.Register(
            (library, path) => library.Source.Files.Contains(path + ".png") ? new Texture(1, 1) : null
        );
        foreach (var file in files.Where(file => file.EndsWith(".tmpl")))
            Template.Load(file[Folder.Length..^".tmpl".Length])?.Check();
        Template.FaultFound -= Report;

        void Report(TemplateFault fault)
        {
            var file = Folder + fault.Message[..fault.Message.IndexOf(':')];
            var message = fault.Message[(fault.Message.IndexOf(": ", StringComparison.Ordinal) + 2)..];
            if (!IsAboutGame(bench.ReadText(file).Split('\n')[fault.Line - 1]))
                bench.AddFlaw(new Mistake(file, fault.Line, message));
        }
    }

    /// <summary>Whether a line has to do with a component that only the game knows: "+ Title ..." or "Title.Progress 0:0".</summary>
    static bool IsAboutGame(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var component =
            words[0] == "+" ? words.ElementAtOrDefault(1)
            : words[0].Contains('.') ? words[0][..words[0].IndexOf('.')]
            : null;
        return component != null && !ComponentTypes.All.ContainsKey(component.TrimStart('+'));
    }
}
