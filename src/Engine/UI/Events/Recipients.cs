using System.Numerics;

namespace Engine;

/// <summary>Finds who wants a pointer event, and tells them.</summary>
static class Recipients
{
    /// <summary>The nearest object, from an element upwards, with a working component of a kind.</summary>
    public static SceneObject? Nearest<T>(SceneObject? element)
        where T : class
    {
        for (var at = element; at is not null; at = at.Parent)
        {
            for (var i = 0; i < at.Components.Count; i++)
            {
                if (at.Components[i] is T && at.Components[i].IsWorking)
                    return at;
            }
        }
        return null;
    }

    /// <summary>
    /// The nearest drag target, from an object upwards, that accepts a drag in this direction; or else that object.
    /// </summary>
    public static SceneObject? ForDrag(SceneObject? nearest, Vector2 way)
    {
        for (var at = nearest; at is not null; at = Nearest<IDragTarget>(at.Parent))
        {
            if (at.Get<IDragTarget>() is { } target && target.Wants(way))
                return at;
        }
        return nearest;
    }

    /// <summary>Calls all working components of a kind on an object; a fault in one doesn't stop the others.</summary>
    public static void Tell<T>(SceneObject? thing, Pointer pointer, Action<T, Pointer> call)
        where T : class
    {
        for (var i = 0; thing is not null && i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (component is not T recipient || !component.IsWorking)
                continue;
            try
            {
                call(recipient, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, $"{component.GetType().Name} of {thing.Path}");
            }
        }
    }
}
