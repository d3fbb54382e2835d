using System.Numerics;

namespace Engine;

/// <summary>
/// All that is seen of the model on its object, in every pose. Like the picture, it lies wholly before or behind other
/// things.
/// </summary>
public sealed class ModelCollider : Collider
{
    /// <summary>How far beside the model a finger still counts, in the model's units: between two ears there is a gap.</summary>
    const float Slack = 0.1f;

    /// <summary>Beside the model, whatever is seen up to so far behind it comes first.</summary>
    const float SlackDepth = 14;

    public override float? DistanceAlong(Ray ray)
    {
        var distance = Vector3.Dot(Place.Position - ray.Origin, ray.Direction);
        if (distance < 0)
            return null;
        var parts = Object.GetAll<ModelPart>();
        if (parts.Exists(part => IsHit(part, ray, slack: 0)))
            return distance;
        return parts.Exists(part => IsHit(part, ray, Slack)) ? distance + SlackDepth : null;
    }

    /// <summary>It is made for rays; in contacts it is a mere point.</summary>
    internal override Vector3 NearestTo(Vector3 point) => Middle;

    /// <summary>Each part counts as the ball from which it was formed.</summary>
    static bool IsHit(ModelPart part, Ray ray, float slack)
    {
        if (part is not { IsWorking: true, Shape: { } shape })
            return false;
        var fromBall = (shape with { Size = shape.Size + new Vector3(slack) }).FromBall;
        if (!Matrix4x4.Invert(fromBall * part.Place.ToWorld, out var toBall))
            return false;
        var origin = Vector3.Transform(ray.Origin, toBall);
        var direction = Vector3.Normalize(Vector3.TransformNormal(ray.Direction, toBall));
        return Vector3.Cross(origin, direction).LengthSquared() <= 1;
    }
}
