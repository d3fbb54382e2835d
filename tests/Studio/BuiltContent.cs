using Studio.Building;

namespace Studio.Tests;

/// <summary>The project's own content, built by some of the makers; what hasn't changed since the last run stays.</summary>
public abstract class BuiltContent
{
    readonly string _folder;

    protected BuiltContent(params IMaker[] makers)
    {
        _folder = Path.Combine(Root, "build/tested", GetType().DeclaringType!.Name);
        Mistakes = new Builder(Path.Combine(Root, "content"), _folder, makers).Build();
    }

    public IReadOnlyList<Mistake> Mistakes { get; }

    public static string Root
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "munyora.slnx")))
                folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("not in the project");
            return folder;
        }
    }

    public string Made(string path) => Path.Combine(_folder, path);
}
