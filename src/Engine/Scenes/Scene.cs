namespace Engine;

/// <summary>A tree of objects that comes and goes as one.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    internal void End()
    {
        // Repeated, since a destruction hook may create new objects.
        while (RootList.Exists(static root => !root.IsGone))
        {
            foreach (var root in RootList.ToArray())
                root.Destroy();
        }
    }
}
