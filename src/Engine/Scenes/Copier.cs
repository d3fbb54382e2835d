namespace Engine;

/// <summary>Copies live objects by what a template could have set on them.</summary>
static class Copier
{
    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var twins = new Dictionary<object, object>();
        var copy = CopyTree(source, parent, twins);
        foreach (var (from, to) in twins)
        {
            if (from is Component component)
                CopyMembers(component, (Component)to, twins);
        }
        copy.Awaken();
        return copy;
    }

    static SceneObject CopyTree(SceneObject source, SceneObject? parent, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(source.Name, parent) { Layer = source.Layer, Active = source.Active };
        twins[source] = copy;
        copy.Place.CopyFrom(source.Place);
        foreach (var component in source.Components)
        {
            if (!component.IsDestroyed)
                twins[component] = copy.AddUncreated((Component)Activator.CreateInstance(component.GetType())!);
        }
        foreach (var child in source.Children)
        {
            if (!child.IsDestroyed)
                CopyTree(child, copy, twins);
        }
        return copy;
    }

    static void CopyMembers(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (var member in Members.Of(from.GetType()).Values)
        {
            var value = member.Get(from);
            member.Set(to, value is not null && twins.TryGetValue(value, out var twin) ? twin : value);
        }
    }
}
