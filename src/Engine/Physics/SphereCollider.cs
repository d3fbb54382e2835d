/*
 * Computes ray distances and nearest points for a ball in world space, from Middle and a radius
 * rescaled at each call, so later changes of scale count at once.
 */
using System.Numerics;

namespace Engine;

/// <summary>A ball; the largest of its object's scales counts for all directions.</summary>
public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    float Reach
    {
        get
        {
            var scale = Vector3.Abs(Place.WorldScale);
            return Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    public override float? DistanceAlong(Ray ray)
    {
        var (toMiddle, reach) = (Middle - ray.Origin, Reach);
        if (toMiddle.LengthSquared() <= reach * reach)
            return 0;
        var along = Vector3.Dot(toMiddle, ray.Direction);
        // Pythagoras gives the squared half chord, which needs a Direction of length one. Reach 1
        // and a middle 5 straight ahead give 1 - (25 - 25) = 1, so the hit is at 5 - 1 = 4.
        var inside = reach * reach - (toMiddle.LengthSquared() - along * along);
        return along < 0 || inside < 0 ? null : along - MathF.Sqrt(inside);
    }

    internal override Vector3 NearestTo(Vector3 point)
    {
        var (middle, reach) = (Middle, Reach);
        var away = point - middle;
        return away.LengthSquared() <= reach * reach ? point : middle + Vector3.Normalize(away) * reach;
    }
}
