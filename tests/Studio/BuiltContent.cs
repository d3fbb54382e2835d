using Studio.Building;

namespace Studio.Tests;

/// <summary>The project's own content, built by some of the makers into a folder that goes with the tests.</summary>
public abstract class BuiltContent : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;

    protected BuiltContent(params IMaker[] makers)
    {
        Mistakes = new Builder(Path.Combine(Root, "content"), Made(""), makers).Build();
    }

    public IReadOnlyList<Mistake> Mistakes { get; }

    static string Root
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "munyora.slnx")))
                folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("not in the project");
            return folder;
        }
    }

    public string Made(string path) => Path.Combine(_folder, "made", path);

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
