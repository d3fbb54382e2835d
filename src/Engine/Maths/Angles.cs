using System.Numerics;

namespace Engine;

/// <summary>Rotations as turns in degrees about the x, y and z axes: first z, then x, then y.</summary>
public static class Angles
{
    public const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 Of(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sinX);
        if (MathF.Abs(sinX) > 0.9999f)
            return new Vector3(x, 2 * MathF.Atan2(q.Y, q.W), 0) / Degree;
        var y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(x, y, z) / Degree;
    }
}
