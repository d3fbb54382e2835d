using System.Numerics;
using SkiaSharp;

namespace Studio.Characters;

/// <summary>How somebody sees colours, as a matrix on linear red, green and blue.</summary>
public sealed record Sight(string Name, Matrix4x4 Mix)
{
    public static readonly Sight Normal = new("normal sight", Matrix4x4.Identity);

    /// <summary>Full deuteranopia, by the model of Machado, Oliveira and Fernandes (2009).</summary>
    public static readonly Sight RedGreen = new(
        "red-green sight",
        Rows(new(0.367f, 0.861f, -0.228f), new(0.280f, 0.673f, 0.047f), new(-0.012f, 0.043f, 0.969f))
    );

    public static readonly IReadOnlyList<Sight> All = [Normal, RedGreen];

    /// <summary>From linear red, green and blue to CIE XYZ, as shares of daylight's white.</summary>
    static readonly Matrix4x4 ToXyz = Rows(
        new(0.4339f, 0.3762f, 0.1899f),
        new(0.2126f, 0.7152f, 0.0722f),
        new(0.0177f, 0.1095f, 0.8728f)
    );

    public SKColor See(SKColor colour)
    {
        var seen = Linear(colour);
        return new SKColor(Encode(seen.X), Encode(seen.Y), Encode(seen.Z), colour.Alpha);
    }

    /// <summary>How different two colours look: their distance in CIELAB, where black and white are 100 apart.</summary>
    public float Distance(SKColor one, SKColor other) => Vector3.Distance(Lab(one), Lab(other));

    /// <summary>A colour in CIELAB, whose x is its lightness.</summary>
    public Vector3 Lab(SKColor colour)
    {
        var xyz = Vector3.Transform(Linear(colour), ToXyz);
        var (x, y, z) = (Felt(xyz.X), Felt(xyz.Y), Felt(xyz.Z));
        return new Vector3(116 * y - 16, 500 * (x - y), 200 * (y - z));
    }

    Vector3 Linear(SKColor colour)
    {
        var linear = new Vector3(Decode(colour.Red), Decode(colour.Green), Decode(colour.Blue));
        return Vector3.Clamp(Vector3.Transform(linear, Mix), Vector3.Zero, Vector3.One);
    }

    static float Felt(float light) => light > 0.008856f ? MathF.Cbrt(light) : 7.787f * light + 16f / 116;

    static float Decode(byte value) =>
        value <= 10 ? value / 255f / 12.92f : MathF.Pow((value / 255f + 0.055f) / 1.055f, 2.4f);

    static byte Encode(float light) =>
        (byte)MathF.Round(255 * (light <= 0.0031f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f));

    static Matrix4x4 Rows(Vector3 first, Vector3 second, Vector3 third) =>
        Matrix4x4.Transpose(Matrix4x4.Create(new(first, 0), new(second, 0), new(third, 0), Vector4.UnitW));
}
