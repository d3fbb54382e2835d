using System.Numerics;

namespace Lumo;

static class Directions
{
    const float Negligible = 1e-5f;

    /// <summary>A way at length 1. One that has next to no length has no direction either, and gives zero.</summary>
    public static Vector3 Of(Vector3 way) => way.Length() is > Negligible and var length ? way / length : Vector3.Zero;
}
