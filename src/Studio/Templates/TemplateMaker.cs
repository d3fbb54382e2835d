using Engine;
using Studio.Building;

namespace Studio.Templates;

/// <summary>
/// Takes over templates, clips and animators' controllers, and lets the engine build every template once to find names
/// that don't exist. The game's own components are unknown here; the game's tests check them.
/// </summary>
public sealed class TemplateMaker : IMaker
{
    const string BuiltIn = "resources/";
    const string Ending = ".tmpl";

    static readonly string[] Folders = ["content/templates/", "content/packages/"];
    static readonly string[] Endings = [Ending, ".clip", ".anim"];

    public IEnumerable<Job> Plan(Shelf shelf)
    {
        var files = Endings.SelectMany(shelf.SourcesOf).Where(path => Folders.Any(path.StartsWith)).ToList();
        var made = shelf.Made(BuiltIn).Concat(shelf.Made("parts/")).ToList();
        return files.Count == 0 ? [] : [new Job(Folders[0], bench => Make(bench, files, made))];
    }

    static void Make(Bench bench, List<string> files, List<string> made)
    {
        var sources = new Dictionary<string, string>();
        foreach (var file in files)
            sources[bench.Write(Shelf.PlaceOf(file) + Path.GetExtension(file), bench.Read(file))] = file;
        made.AddRange(sources.Keys);
        Runtime.Start(new ShelfSource(bench, BuiltIn, made));
        // Only the names of pictures matter here; unpacking them would take most of the time.
        AssetLibrary.Register(
            (library, path) => library.Source.Files.Contains(path + ".png") ? new Texture(1, 1) : null
        );
        foreach (var folder in sources.Keys.Where(path => path.EndsWith(Ending)).GroupBy(FolderOf))
        {
            var library =
                folder.Key == BuiltIn
                    ? Resources.BuiltIn
                    : new AssetLibrary(new ShelfSource(bench, folder.Key, made), Resources.BuiltIn);
            Template.FaultFound += Report;
            foreach (var path in folder)
                library.Load<Template>(path[folder.Key.Length..^Ending.Length])?.Check();
            Template.FaultFound -= Report;

            void Report(TemplateFault fault)
            {
                var (place, message) = (
                    fault.Message.IndexOf(':'),
                    fault.Message.IndexOf(": ", StringComparison.Ordinal)
                );
                var name = fault.Message[..place];
                var file = sources.GetValueOrDefault(folder.Key + name) ?? sources[BuiltIn + name];
                if (!IsAboutGame(bench.ReadText(file).Split('\n')[fault.Line - 1]))
                    bench.AddFlaw(new Mistake(file, fault.Line, fault.Message[(message + 2)..]));
            }
        }
    }

    /// <summary>"resources/", or "parts/NAME/" for what goes into a package.</summary>
    static string FolderOf(string path) =>
        path.StartsWith(BuiltIn) ? BuiltIn : path[..(path.IndexOf('/', path.IndexOf('/') + 1) + 1)];

    /// <summary>
    /// Whether a line has to do with a component that only the game knows: "+ Title ...", a track "Title.Progress 0:0", or
    /// a call in a clip, "0.2 PlaySE 3".
    /// </summary>
    static bool IsAboutGame(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (char.IsDigit(words[0][0]))
            return true;
        var component =
            words[0] == "+" ? words.ElementAtOrDefault(1)
            : words[0].Contains('.') ? words[0][..words[0].IndexOf('.')]
            : null;
        return component != null && !ComponentTypes.All.ContainsKey(component.TrimStart('+'));
    }
}
