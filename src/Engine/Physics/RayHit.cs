using System.Numerics;

namespace Engine;

/// <summary>Where a ray has met a collider.</summary>
public readonly record struct RayHit(Collider Collider, float Distance, Vector3 Point)
{
    public SceneObject Object => Collider.Object;
}
