/*
 * Carries world rays and points into the object's own space, where the box lies along the axes
 * around Center.
 */
using System.Numerics;

namespace Engine;

/// <summary>A box that turns and stretches with its object.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    public override float? DistanceAlong(Ray ray)
    {
        // An object scaled to 0 along an axis has no inverse, so rays miss it.
        if (!Matrix4x4.Invert(Place.ToWorld, out var toLocal))
            return null;
        // The direction isn't normalized again, so distances along the ray stay in world units.
        var origin = Vector3.Transform(ray.Origin, toLocal) - Center;
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        // Starting at 0 gives 0 for a ray that begins inside, and rules out a box behind it.
        var (enter, leave) = (0f, float.PositiveInfinity);
        for (var axis = 0; axis < 3; axis++)
        {
            var half = Size[axis] / 2;
            // A ray parallel to these two faces misses unless it runs between them.
            if (direction[axis] == 0)
            {
                if (MathF.Abs(origin[axis]) > half)
                    return null;
                continue;
            }
            // With half 0.5, origin -2 and direction 1, the faces are met at 1.5 and 2.5.
            var (a, b) = ((-half - origin[axis]) / direction[axis], (half - origin[axis]) / direction[axis]);
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        return enter <= leave ? enter : null;
    }

    internal override Vector3 NearestTo(Vector3 point)
    {
        var local = Place.FromWorldPoint(point);
        return Place.ToWorldPoint(Vector3.Clamp(local, Center - Size / 2, Center + Size / 2));
    }
}
