using System.Numerics;

namespace Engine;

/// <summary>
/// One soft, round piece of a character. It is an egg around <see cref="Place"/>, reaching <see cref="Size"/> to each
/// side before it is turned. <see cref="Taper"/> narrows it towards the top: 0 is even, near 1 a soft cone.
/// <see cref="Fullness"/> swells its sides: 2 is an ellipsoid, 3 a cushion.
/// </summary>
public sealed record ShapePart(
    string Bone,
    Vector3 Place,
    Vector3 Size,
    Vector3 Turn,
    float Taper,
    float Fullness,
    int Colour,
    PartKind Kind
)
{
    /// <summary>The colour of the outline.</summary>
    public int Ink { get; init; }

    /// <summary>The number of the part that a marking lies on or a joined part grows out of.</summary>
    public int? Host { get; init; }

    /// <summary>Takes the ball from which the part was formed to its bone's space.</summary>
    public Matrix4x4 FromBall =>
        Matrix4x4.CreateScale(Size) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Place);

    /// <summary>
    /// A point of the surface in the bone's space. <paramref name="height"/> runs from -1 at the bottom to 1 at the top,
    /// <paramref name="around"/> from 0 to 1 once around.
    /// </summary>
    public Vector3 PointAt(float height, float around)
    {
        var (sin, cos) = MathF.SinCos(height * MathF.PI / 2);
        var y = MathF.CopySign(MathF.Pow(MathF.Abs(sin), 2 / Fullness), sin);
        var (z, x) = MathF.SinCos(around * MathF.Tau);
        var width = MathF.Pow(MathF.Max(cos, 0), 2 / Fullness) * WidthAt(y);
        return Place + Vector3.Transform(new Vector3(x * width, y, z * width) * Size, Rotation);
    }

    /// <summary>
    /// How far in front of <see cref="Place"/> the surface of an unturned part lies at a point seen from the front, as a
    /// z of the bone's space; none beside the part. Flat pictures put the face there.
    /// </summary>
    public float? FrontAt(float x, float y)
    {
        var up = (y - Place.Y) / Size.Y;
        if (MathF.Abs(up) >= 1)
            return null;
        var width = MathF.Pow(1 - MathF.Pow(MathF.Abs(up), Fullness), 1 / Fullness) * WidthAt(up);
        var aside = (x - Place.X) / (Size.X * width);
        return MathF.Abs(aside) >= 1 ? null : Place.Z - Size.Z * width * MathF.Sqrt(1 - aside * aside);
    }

    Quaternion Rotation =>
        Quaternion.CreateFromYawPitchRoll(
            float.DegreesToRadians(Turn.Y),
            float.DegreesToRadians(Turn.X),
            float.DegreesToRadians(Turn.Z)
        );

    float WidthAt(float y) => 1 - Taper * (y + 1) / 2;
}
