using Engine;
using Studio.Building;

namespace Studio.Templates;

/// <summary>
/// Lets the engine build every template once to find names that don't exist. The game's own components are unknown here;
/// the game's tests check them.
/// </summary>
/// <param name="made">All that the templates may use.</param>
/// <param name="sources">Where each template, clip and controller among it was taken from.</param>
sealed class Inspector(JobContext context, IReadOnlyList<string> made, IReadOnlyDictionary<string, string> sources)
{
    const string BuiltIn = "resources/";
    const string Ending = ".tmpl";

    string _folder = BuiltIn;

    public void Inspect()
    {
        Runtime.Start(new BuiltSource(context, BuiltIn, made));
        // Only the names of pictures matter here; unpacking them would take most of the time.
        AssetLibrary.Register(
            (library, path) => library.Source.Files.Contains(path + ".png") ? new Texture(1, 1) : null
        );
        Template.FaultFound += Report;
        foreach (var folder in sources.Keys.Where(path => path.EndsWith(Ending)).GroupBy(FolderOf))
        {
            _folder = folder.Key;
            var library =
                _folder == BuiltIn
                    ? Resources.BuiltIn
                    : new AssetLibrary(new BuiltSource(context, _folder, made), Resources.BuiltIn);
            foreach (var path in folder)
                library.Load<Template>(path[_folder.Length..^Ending.Length])?.Check();
        }
        Template.FaultFound -= Report;
    }

    void Report(TemplateFault fault)
    {
        // A package's template may build on a built-in one.
        var source = sources.GetValueOrDefault(_folder + fault.File) ?? sources[BuiltIn + fault.File];
        if (!IsAboutGame(context.ReadText(source).Split('\n')[fault.Line - 1]))
            context.AddFlaw(new Mistake(source, fault.Line, fault.Reason));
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
        return component is not null && !ComponentTypes.All.ContainsKey(component.TrimStart('+'));
    }
}
