using System.Text;

namespace Engine;

/// <summary>A readable description of a tree of objects, from which any number of copies are made.</summary>
public sealed class Template
{
    readonly AssetLibrary _library;
    readonly List<TemplateNode> _roots;
    bool _isBuilding;

    Template(string path, string text, AssetLibrary library)
    {
        Path = path;
        _library = library;
        _roots = new TemplateReader(File, text).Read();
    }

    /// <summary>Told of each mistake found while making objects; without a listener it is logged.</summary>
    public static event Action<TemplateFault>? FaultFound;

    public string Path { get; }

    internal string File => Path + ".tmpl";

    /// <summary>The template's own name, which instances carry with "(Clone)" behind it.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>A built-in template, or none.</summary>
    public static Template? Load(string path) => Resources.Load<Template>(path);

    /// <summary>Makes an instance below a parent, or at the root of the active scene.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        var made = new SceneObject(Name + "(Clone)", parent);
        Build(made);
        made.Awaken();
        return made;
    }

    internal static Template? Read(AssetLibrary library, string path)
    {
        if (library.Source.Read(path + ".tmpl") is not { } bytes)
            return null;
        try
        {
            return new Template(path, Encoding.UTF8.GetString(bytes), library);
        }
        catch (TemplateFault fault)
        {
            Report(fault);
            return null;
        }
    }

    /// <summary>Makes all objects of a scene's template, under their own names.</summary>
    internal void CreateScene()
    {
        foreach (var root in BuildScene())
            root.Awaken();
    }

    /// <summary>Builds everything once to report all mistakes, without running any hook.</summary>
    public void Check()
    {
        foreach (var root in BuildScene())
        foreach (var animator in root.GetAll<Animator>())
            animator.CheckNames();
    }

    List<SceneObject> BuildScene()
    {
        var roots = _roots.ConvertAll(node => new SceneObject(node.Name));
        Build(roots);
        return roots;
    }

    /// <summary>Applies the template's root to an object, without running any hook.</summary>
    internal void Build(SceneObject made)
    {
        if (_roots.Count != 1)
            Report(new TemplateFault(File, 1, "a template needs exactly one root"));
        else
            Build([made]);
    }

    void Build(IReadOnlyList<SceneObject> roots)
    {
        if (_isBuilding)
            throw new FormatException($"\"{Path}\" can't build on itself");
        _isBuilding = true;
        try
        {
            new TemplateBuilder(this, _library, roots).Build(_roots);
        }
        finally
        {
            _isBuilding = false;
        }
    }

    internal static void Report(TemplateFault fault)
    {
        if (FaultFound is { } listener)
            listener(fault);
        else
            Log.Error(fault.Message);
    }
}
