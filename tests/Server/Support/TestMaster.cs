using Server.Master;

namespace Server.Tests;

/// <summary>The game's own tables, found from where the tests run.</summary>
static class TestMaster
{
    public static string Folder { get; } = Find();

    public static MasterData Data { get; } = MasterData.Read(Folder);

    /// <summary>Copies the tables to a new folder below the given one, with one text in one file replaced.</summary>
    public static string CopyWith(string parent, string file, string text, string replacement)
    {
        var content = File.ReadAllText(Path.Combine(Folder, file));
        if (!content.Contains(text))
            throw new ArgumentException($"{file} does not hold {text}");
        return CopyWith(parent, file, content.Replace(text, replacement));
    }

    /// <summary>The same with a whole file of the test's own.</summary>
    public static string CopyWith(string parent, string file, string content)
    {
        var copy = Path.Combine(parent, "master");
        foreach (var path in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(copy, Path.GetRelativePath(Folder, path));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(path, target);
        }
        File.WriteAllText(Path.Combine(copy, file), content);
        return copy;
    }

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "master")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("content/master");
        return Path.Combine(folder, "content", "master");
    }
}
