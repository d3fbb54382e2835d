using Engine;

namespace App;

/// <summary>
/// The built-in resources, which lie above the program: what the studio has made, and before it the templates as they
/// are written, so that a change shows at the next start.
/// </summary>
sealed class ContentSource : IAssetSource
{
    readonly FolderSource _templates = new(Folders.Above("content/templates"));
    readonly FolderSource _made = new(Folders.Above("build/content/resources"));

    public ContentSource()
    {
        if (!IsBuilt)
            Log.Error("the content hasn't been built: dotnet run --project src/Studio -- build");
        Files = _templates.Files.Union(_made.Files).ToHashSet();
    }

    public bool IsBuilt => _made.Files.Count > 0;

    /// <summary>Put together once: the index of the sprites asks it for every picture.</summary>
    public IReadOnlyCollection<string> Files { get; }

    public byte[]? Read(string file) => _templates.Read(file) ?? _made.Read(file);

    /// <summary>The content as it is written. What the studio has made lies in a folder of the same name.</summary>
    public static string Written => Path.GetDirectoryName(Folders.Above("content/templates")) ?? "";
}
