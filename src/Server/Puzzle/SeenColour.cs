using System.Numerics;

namespace Server.Features;

/// <summary>A piece's colour in CIELAB, as most people see it and as those see it who can't tell red from green.</summary>
public readonly record struct SeenColour(Vector3 Normal, Vector3 RedGreen)
{
    /// <param name="colour">0xRRGGBB.</param>
    public static SeenColour Of(int colour)
    {
        var light = new Vector3(Linear(colour >> 16), Linear(colour >> 8), Linear(colour));
        // Full deuteranopia, by the model of Machado, Oliveira and Fernandes (2009).
        var seen = Mix(light, new(0.367f, 0.861f, -0.228f), new(0.280f, 0.673f, 0.047f), new(-0.012f, 0.043f, 0.969f));
        return new(Lab(light), Lab(Vector3.Clamp(seen, Vector3.Zero, Vector3.One)));
    }

    /// <summary>The difference in colour and lightness, in the sight that sees less of it. Black and white are 100 apart.</summary>
    public float DistanceTo(SeenColour other) =>
        Math.Min(Vector3.Distance(Normal, other.Normal), Vector3.Distance(RedGreen, other.RedGreen));

    static float Linear(int channel) => MathF.Pow((channel & 0xff) / 255f, 2.2f);

    static Vector3 Lab(Vector3 light)
    {
        var xyz = Mix(
            light,
            new(0.4339f, 0.3762f, 0.1899f),
            new(0.2126f, 0.7152f, 0.0722f),
            new(0.0177f, 0.1095f, 0.8728f)
        );
        var (x, y, z) = (MathF.Cbrt(xyz.X), MathF.Cbrt(xyz.Y), MathF.Cbrt(xyz.Z));
        return new(116 * y - 16, 500 * (x - y), 200 * (y - z));
    }

    static Vector3 Mix(Vector3 light, Vector3 first, Vector3 second, Vector3 third) =>
        new(Vector3.Dot(light, first), Vector3.Dot(light, second), Vector3.Dot(light, third));
}
