using System.Numerics;

namespace Engine;

/// <summary>All colliders that are at work: what rays hit, and which of them touch.</summary>
public static class Physics
{
    static readonly List<Collider> Working = [];
    static List<(Collider One, Collider Other)> _touching = [];
    static List<(Collider One, Collider Other)> _touched = [];

    /// <summary>The first collider that a ray meets on some layers, or none.</summary>
    public static RayHit? Cast(Ray ray, Layer layers = Layer.All, float length = float.PositiveInfinity)
    {
        RayHit? nearest = null;
        foreach (var collider in Working)
        {
            if (DistanceTo(collider, ray, layers) is not { } distance)
                continue;
            if (distance <= length && !(nearest?.Distance <= distance))
                nearest = new RayHit(collider, distance, ray.At(distance));
        }
        return nearest;
    }

    /// <summary>All colliders that a ray meets on some layers, the nearest first.</summary>
    public static List<RayHit> CastAll(Ray ray, Layer layers = Layer.All)
    {
        var hits = new List<RayHit>();
        foreach (var collider in Working)
        {
            if (DistanceTo(collider, ray, layers) is { } distance)
                hits.Add(new RayHit(collider, distance, ray.At(distance)));
        }
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    internal static void Add(Collider collider) => Working.Add(collider);

    internal static void Remove(Collider collider) => Working.Remove(collider);

    internal static void Reset()
    {
        Working.Clear();
        _touching.Clear();
        _touched.Clear();
    }

    /// <summary>
    /// Finds the contacts of this step and raises their events. The lists are complete by then, so listeners may change
    /// anything.
    /// </summary>
    internal static void Step()
    {
        (_touched, _touching) = (_touching, _touched);
        _touching.Clear();
        for (var i = 0; i < Working.Count; i++)
        {
            for (var j = i + 1; Working[i].Listens && j < Working.Count; j++)
            {
                if (Working[j].Listens && Touch(Working[i], Working[j]))
                    _touching.Add((Working[i], Working[j]));
            }
        }
        foreach (var (one, other) in _touched)
        {
            if (Has(_touching, one, other))
                continue;
            one.TellEnded(other);
            other.TellEnded(one);
        }
        for (var i = 0; i < _touching.Count; i++)
        {
            var (one, other) = _touching[i];
            var isOld = Has(_touched, one, other);
            if (one.IsWorking && other.IsWorking)
                Tell(one, other, isOld);
            // An earlier listener has disabled one of the two: a contact that never began must not report an end.
            else if (!isOld)
                _touching.RemoveAt(i--);
        }
    }

    static float? DistanceTo(Collider collider, Ray ray, Layer layers) =>
        collider.StopsRays && (collider.Object.Layer & layers) != 0 ? collider.DistanceAlong(ray) : null;

    static void Tell(Collider one, Collider other, bool isOld)
    {
        if (isOld)
        {
            one.TellStayed(other);
            other.TellStayed(one);
        }
        else
        {
            one.TellBegan(other);
            other.TellBegan(one);
        }
    }

    /// <summary>Whether a pair is listed, in either order: hiding and showing reorders the colliders.</summary>
    static bool Has(List<(Collider, Collider)> pairs, Collider one, Collider other) =>
        pairs.Contains((one, other)) || pairs.Contains((other, one));

    /// <summary>
    /// Whether two shapes overlap, found by projecting a point onto each in turn while the two come closer.
    /// </summary>
    static bool Touch(Collider one, Collider other)
    {
        const float Close = 1e-4f;
        var (point, gap) = (other.Middle, float.PositiveInfinity);
        while (true)
        {
            var near = one.NearestTo(point);
            point = other.NearestTo(near);
            var left = Vector3.Distance(point, near);
            if (left < Close)
                return true;
            // Equal counts as no closer: far apart, the subtraction is lost in rounding, and the search would never end.
            if (left >= gap - Close || float.IsNaN(left))
                return false;
            gap = left;
        }
    }
}
