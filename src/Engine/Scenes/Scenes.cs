namespace Engine;

/// <summary>The loaded scenes. A scene is the template "Scenes/NAME"; its changes take effect when the frame ends.</summary>
public static class Scenes
{
    static readonly List<SceneObject> Buried = [];
    static readonly List<(SceneLoad Load, bool Beside)> Requests = [];
    static List<Scene> _loaded = [new("")];

    /// <summary>Told of each scene once its objects have been made.</summary>
    public static event Action<string>? SceneLoaded;

    /// <summary>Where new objects go: the scene that was last loaded in place of another.</summary>
    public static Scene Active { get; private set; } = _loaded[0];

    public static IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>Objects that no change of scene ends.</summary>
    public static Scene Surviving { get; private set; } = new("Surviving");

    /// <summary>Ends all loaded scenes and loads another in their place. The caller needn't wait for it.</summary>
    public static Wait Load(string name) => Request(name, beside: false);

    /// <summary>Loads a scene next to the others.</summary>
    public static Wait LoadBeside(string name) => Request(name, beside: true);

    public static void Unload(string name)
    {
        if (_loaded.Find(s => s.Name == name) is not { } scene || scene == Active)
            return;
        scene.End();
        _loaded = [.. _loaded.Where(s => s != scene)];
    }

    /// <summary>The first object of that name in all scenes, hidden ones included, or none.</summary>
    public static SceneObject? Find(string name) => Search(root => root.Name == name ? root : root.Find(name));

    /// <summary>The object of that name in any scene. Where it is missing, the error says so.</summary>
    public static SceneObject Need(string name) =>
        Find(name) ?? throw new InvalidOperationException($"there is no \"{name}\" in any scene");

    /// <summary>The first component of a kind in all scenes, hidden ones included, or none.</summary>
    public static T? Get<T>()
        where T : class => Search(root => root.GetInChildren<T>());

    /// <summary>Everything that is switched on: the surviving objects, then each scene's, in the order of the tree.</summary>
    public static List<SceneObject> ListShown()
    {
        var things = new List<SceneObject>();
        foreach (var root in _loaded.Prepend(Surviving).SelectMany(static scene => scene.Roots))
            root.Visit(things.Add);
        things.RemoveAll(static thing => !thing.IsShown);
        return things;
    }

    internal static void Bury(SceneObject thing) => Buried.Add(thing);

    /// <summary>Ends the frame: destroyed objects leave the tree, and requested scenes are loaded.</summary>
    internal static void EndFrame()
    {
        ClearBuried();
        if (Requests.Count == 0)
            return;
        var requests = Requests.ToArray();
        Requests.Clear();
        foreach (var (load, beside) in requests)
            Carry(load, beside);
    }

    internal static void Reset()
    {
        foreach (var scene in _loaded.Append(Surviving))
            scene.End();
        ClearBuried();
        Requests.Clear();
        SceneLoaded = null;
        Active = new Scene("");
        _loaded = [Active];
        Surviving = new Scene("Surviving");
        Engine.TreeOrder.Changed();
    }

    static void ClearBuried()
    {
        foreach (var thing in Buried)
            thing.Detach();
        Buried.Clear();
    }

    static SceneLoad Request(string name, bool beside)
    {
        var load = new SceneLoad(name);
        Requests.Add((load, beside));
        return load;
    }

    static void Carry(SceneLoad load, bool beside)
    {
        var scene = new Scene(load.Name);
        if (!beside)
        {
            foreach (var old in _loaded)
                old.End();
            ClearBuried();
            _loaded = [];
            Active = scene;
        }
        _loaded = [.. _loaded, scene];
        var active = Active;
        Active = scene;
        if (Template.Load("Scenes/" + load.Name) is { } template)
            template.CreateScene();
        else
            Log.Error($"there is no scene \"{load.Name}\"");
        Active = active;
        load.IsLoaded = true;
        Log.Info($"scene {load.Name}");
        SceneLoaded?.Invoke(load.Name);
    }

    static T? Search<T>(Func<SceneObject, T?> search)
        where T : class
    {
        foreach (var scene in _loaded.Append(Surviving))
        {
            foreach (var root in scene.Roots)
            {
                if (!root.IsGone && search(root) is { } found)
                    return found;
            }
        }
        return null;
    }

    sealed class SceneLoad(string name) : Wait
    {
        public string Name { get; } = name;

        public bool IsLoaded { get; set; }

        public override bool IsOver => IsLoaded;
    }
}
