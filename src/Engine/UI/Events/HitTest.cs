using System.Numerics;

namespace Engine;

/// <summary>Finds the interface elements that a finger touches, by the order in which they are drawn.</summary>
static class HitTest
{
    /// <summary>The frontmost element at a screen point, with the camera that shows it.</summary>
    public static (Graphic? Element, Camera? Camera) Frontmost(Vector2 point)
    {
        var entries = DrawOrder.Current;
        for (var i = entries.Length - 1; i >= 0; i--)
        {
            if (IsHit(entries[i], point))
                return ((Graphic)entries[i].Renderer, entries[i].Camera);
        }
        return (null, null);
    }

    public static List<Graphic> All(Vector2 point)
    {
        var hits = new List<Graphic>();
        foreach (var entry in DrawOrder.Current)
        {
            if (IsHit(entry, point))
                hits.Insert(0, (Graphic)entry.Renderer);
        }
        return hits;
    }

    /// <summary>Where the line of sight through a screen point meets the plane of a place, in the place's own space.</summary>
    public static Vector2? PointOn(Place place, Camera camera, Vector2 point)
    {
        if (!Matrix4x4.Invert(place.ToWorld, out var fromWorld))
            return null;
        var ray = camera.RayThrough(point);
        var origin = Vector3.Transform(ray.Origin, fromWorld);
        var direction = Vector3.TransformNormal(ray.Direction, fromWorld);
        if (direction.Z == 0)
            return null;
        var met = origin - direction * (origin.Z / direction.Z);
        return new Vector2(met.X, met.Y);
    }

    /// <summary>What a camera draws into a texture can't be touched there.</summary>
    static bool IsHit(DrawEntry entry, Vector2 point) =>
        entry.Renderer is Graphic { Touchable: true } element
        && entry.Camera.Target is null
        && Contains(element.Place, entry.Camera, point)
        && !IsCutOff(element.Object, entry.Camera, point);

    static bool Contains(Place place, Camera camera, Vector2 point) =>
        PointOn(place, camera, point) is { } local && place.Rect.Contains(local);

    /// <summary>Whether a group above lets touches through, or a mask above hides the point.</summary>
    static bool IsCutOff(SceneObject element, Camera camera, Vector2 point)
    {
        for (var at = element; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsWorking: true, Blocks: false })
                return true;
            if (at != element && at.Get<Mask>() is { IsWorking: true } && !Contains(at.Place, camera, point))
                return true;
        }
        return false;
    }
}
