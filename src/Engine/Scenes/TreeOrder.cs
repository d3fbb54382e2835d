namespace Engine;

/// <summary>Numbers all objects in drawing order, anew only after the tree has changed.</summary>
static class TreeOrder
{
    static bool _isStale = true;

    /// <summary>Grows with each change of the tree, so that cached searches can tell that they are out of date.</summary>
    public static int Version { get; private set; }

    public static void Changed()
    {
        _isStale = true;
        Version++;
    }

    public static int Of(SceneObject thing)
    {
        if (_isStale)
            Renumber();
        return thing.OrderInTree;
    }

    static void Renumber()
    {
        var next = 0;
        for (var i = 0; i < Scenes.Loaded.Count; i++)
        {
            foreach (var root in Scenes.Loaded[i].RootList)
                next = Number(root, next);
        }
        foreach (var root in Scenes.Surviving.RootList)
            next = Number(root, next);
        _isStale = false;
    }

    static int Number(SceneObject thing, int next)
    {
        thing.OrderInTree = next++;
        var children = thing.Children;
        for (var i = 0; i < children.Count; i++)
            next = Number(children[i], next);
        return next;
    }
}
