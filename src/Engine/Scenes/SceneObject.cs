namespace Engine;

/// <summary>A named thing in a scene: a place in the tree, and the components that give it looks and behaviour.</summary>
public sealed class SceneObject : IMortal
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    bool _active = true;

    /// <summary>Makes an empty object below a parent, or at the root of the active scene.</summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Place = new Place(this);
        IsShown = parent?.IsShown ?? true;
        Attach(parent, parent is null ? Scenes.Active : parent.Scene);
        if (parent is not null)
            Layer = parent.Layer;
    }

    public string Name { get; set; }

    public Place Place { get; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The scene that the object dies with.</summary>
    public Scene Scene { get; private set; } = null!;

    /// <summary>In drawing order. An object destroyed in this frame still counts until the frame ends.</summary>
    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    public bool IsGone { get; private set; }

    /// <summary>The object's own switch; it is shown only if all its ancestors are switched on too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || IsGone)
                return;
            _active = value;
            Parent?.Place.ContentChanged();
            UpdateShown();
        }
    }

    /// <summary>Switched on, and all its ancestors too.</summary>
    public bool IsShown { get; private set; }

    /// <summary>The layer by which cameras choose what they draw.</summary>
    public Layer Layer { get; set; } = Layer.Default;

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Position among the siblings; later ones are drawn over earlier ones.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (IsGone)
                return;
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            TreeChanged();
        }
    }

    /// <summary>Where the object comes in the drawing order of the whole tree.</summary>
    public int TreeOrder => Engine.TreeOrder.Of(this);

    internal int OrderInTree { get; set; }

    List<SceneObject> Siblings => Parent?._children ?? Scene.RootList;

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        AddUncreated(component);
        component.Create();
        component.UpdateWorking();
        return component;
    }

    /// <summary>The first component of a kind, or none.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsGone)
                return found;
        }
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a kind on this object or below it, hidden ones included.</summary>
    public T? GetInChildren<T>()
        where T : class
    {
        if (IsGone)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
        {
            if (child.GetInChildren<T>() is { } found)
                return found;
        }
        return null;
    }

    public T? GetInParents<T>()
        where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components of a kind on this object and below it, in tree order, hidden ones included.</summary>
    public List<T> GetAll<T>()
        where T : class
    {
        var found = new List<T>();
        Visit(o =>
        {
            foreach (var component in o._components)
            {
                if (component is T wanted && !component.IsGone)
                    found.Add(wanted);
            }
        });
        return found;
    }

    /// <summary>Calls back for this object and all below it, parents first.</summary>
    public void Visit(Action<SceneObject> visit)
    {
        if (IsGone)
            return;
        visit(this);
        for (var i = 0; i < _children.Count; i++)
            _children[i].Visit(visit);
    }

    /// <summary>A direct child, or one further down by a path such as "Window/Title"; none if it isn't there.</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at._children.Find(c => c.Name == name && !c.IsGone);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>The first object of that name below this one, depth first, hidden ones included.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in _children)
        {
            if (child.IsGone)
                continue;
            if (child.Name == name)
                return child;
            if (child.Find(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The object of that name below this one. Where it is missing, the error says so.</summary>
    public SceneObject Need(string name) =>
        Find(name) ?? throw new InvalidOperationException($"there is no \"{name}\" below {Path}");

    /// <summary>A component of this object that has to be there.</summary>
    public T Need<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}");

    /// <summary>A component of the object of that name below this one.</summary>
    public T Need<T>(string name)
        where T : class => Need(name).Need<T>();

    /// <summary>Moves the object and all below it to a layer.</summary>
    public void SetLayer(Layer layer) => Visit(o => o.Layer = layer);

    /// <summary>Whether this is an object or hangs anywhere below it.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at == other)
                return true;
        }
        return false;
    }

    /// <summary>Hangs the object below another, or at the root of its scene. The world placement or the local one is kept.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (IsGone || parent == this || parent is { IsGone: true } || (parent?.IsWithin(this) ?? false))
            return;
        var (position, rotation, scale) = (Place.Position, Place.Rotation, Place.WorldScale);
        Detach();
        Attach(parent, parent?.Scene ?? Scene);
        Place.Moved(isResized: true);
        if (keepWorld)
            Place.SetWorld(position, rotation, scale);
        UpdateShown();
    }

    /// <summary>Keeps the object, which must be a root, when its scene ends.</summary>
    public void Survive()
    {
        Detach();
        Attach(null, Scenes.Surviving);
    }

    /// <summary>
    /// Makes a copy with everything below it: names, places and what a template could have set, not what has
    /// happened since. It hangs below the given parent, or at the root of the active scene.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null) => Copier.Copy(this, parent);

    /// <summary>
    /// Ends the object and everything below it. From now on it is gone to every search; it leaves its parent's
    /// children when the frame ends.
    /// </summary>
    public void Destroy()
    {
        if (IsGone)
            return;
        MarkDestroyed();
        EndComponents();
        Parent?.Place.ContentChanged();
        Scenes.Bury(this);
    }

    /// <summary>Ends everything below the object.</summary>
    public void DestroyChildren()
    {
        foreach (var child in _children.ToArray())
            child.Destroy();
    }

    internal Component AddUncreated(Component component)
    {
        component.Object = this;
        _components.Add(component);
        return component;
    }

    /// <summary>Runs the creation hooks of a finished tree, children first, and then lets it work.</summary>
    internal void Awaken()
    {
        CreateComponents();
        StartComponents();
    }

    /// <summary>Takes the object out of its parent's children, or out of its scene's roots.</summary>
    internal void Detach()
    {
        Siblings.Remove(this);
        TreeChanged();
    }

    public override string ToString() => Path;

    void Attach(SceneObject? parent, Scene scene)
    {
        Parent = parent;
        SetScene(scene);
        Siblings.Add(this);
        TreeChanged();
    }

    void TreeChanged()
    {
        Engine.TreeOrder.Changed();
        Parent?.Place.ContentChanged();
    }

    void SetScene(Scene scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        foreach (var child in _children)
            child.SetScene(scene);
    }

    void UpdateShown()
    {
        var shown = !IsGone && _active && (Parent?.IsShown ?? true);
        if (shown == IsShown)
            return;
        IsShown = shown;
        // IsShown is read anew for each component, since a hook may hide or show the object again.
        for (var i = 0; i < _components.Count; i++)
        {
            _components[i].UpdateWorking();
            if (!IsShown)
                Routines.StopAll(_components[i]);
        }
        for (var i = 0; i < _children.Count; i++)
        {
            var child = _children[i];
            child.UpdateShown();
            // A hook has reordered the children, so the loop starts again.
            if (i >= _children.Count || _children[i] != child)
                i = -1;
        }
    }

    void CreateComponents()
    {
        foreach (var child in _children.ToArray())
            child.CreateComponents();
        for (var i = 0; i < _components.Count; i++)
        {
            if (!_components[i].IsCreated)
                _components[i].Create();
        }
    }

    void StartComponents()
    {
        for (var i = 0; i < _components.Count; i++)
            _components[i].UpdateWorking();
        foreach (var child in _children.ToArray())
            child.StartComponents();
    }

    void MarkDestroyed()
    {
        IsGone = true;
        IsShown = false;
        foreach (var child in _children)
            child.MarkDestroyed();
    }

    void EndComponents()
    {
        for (var i = 0; i < _components.Count; i++)
            End(_components[i]);
        for (var i = 0; i < _children.Count; i++)
            _children[i].EndComponents();
    }

    static void End(Component component)
    {
        if (component.IsGone)
            return;
        component.IsGone = true;
        component.UpdateWorking();
        Routines.EndWithObject(component);
        if (component.IsCreated)
            Guard.Run(component, static c => c.OnDestroy());
    }
}
