/*
 * Duplicates a scene object and its descendants in passes that share one map from each original to
 * its twin. The tree is built first, then component members are filled in through the map, then
 * animators restore their rest pose. Awaken comes last, when the copy is complete.
 */
namespace Engine;

/// <summary>Copies live objects by what a template could have set on them.</summary>
static class Copier
{
    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var twins = new Dictionary<object, object>();
        var copy = CopyTree(source, parent, twins);
        // Members wait until the whole tree exists, because a component may refer to an object or
        // component that is built after it.
        foreach (var (from, to) in twins)
        {
            if (from is Component component)
                CopyMembers(component, (Component)to, twins);
        }
        foreach (var (from, to) in twins)
            (from as Animator)?.RestoreRestPose(((Component)to).Object);
        copy.Awaken();
        return copy;
    }

    static SceneObject CopyTree(SceneObject source, SceneObject? parent, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(source.Name, parent) { Layer = source.Layer, Active = source.Active };
        (twins[source], twins[source.Place]) = (copy, copy.Place);
        copy.Place.CopyFrom(source.Place);
        foreach (var component in source.Components)
        {
            if (!component.IsGone)
                twins[component] = copy.AddUncreated((Component)Activator.CreateInstance(component.GetType())!);
        }
        foreach (var child in source.Children)
        {
            if (!child.IsGone)
                CopyTree(child, copy, twins);
        }
        return copy;
    }

    static void CopyMembers(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (var member in Members.Of(from.GetType()).Values)
            member.Set(to, TwinOf(member.Get(from), twins));
    }

    /// <summary>Maps a reference, or an array of them, from the original tree to the copy.</summary>
    static object? TwinOf(object? value, Dictionary<object, object> twins)
    {
        // A value without a twin, such as a reference to something outside the tree, is kept as it
        // is. Arrays of value types don't match object?[] and so stay shared with the original.
        if (value is not object?[] row)
            return value is null ? null : twins.GetValueOrDefault(value, value);
        // Clone keeps the array's element type, which a new object array would lose.
        var copy = (object?[])row.Clone();
        for (var i = 0; i < copy.Length; i++)
            copy[i] = TwinOf(copy[i], twins);
        return copy;
    }
}
