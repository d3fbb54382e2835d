using System.Numerics;

namespace Lumo;

/// <summary>
/// Gives the renderer beside it a band of all colours along a rounded rectangle. A picture of that would cost its clear
/// middle too.
/// </summary>
public sealed class RainbowFrame : Component
{
    const int StepsPerCorner = 6;
    const int StepsPerSide = 12;

    /// <summary>How often the colours go round.</summary>
    const int Rounds = 3;

    /// <summary>Across the band, from the inside: where a lane lies, in widths, how opaque it is and how white.</summary>
    static readonly (float At, float Alpha, float White)[] Lanes =
    [
        (-1.1f, 0, 0),
        (-0.5f, 0.55f, 0),
        (-0.42f, 1, 0),
        (0, 1, 0.7f),
        (0.42f, 1, 0),
        (0.5f, 0.6f, 0.3f),
        (1, 0, 0.3f),
    ];

    static readonly Color[] Colors =
    [
        new(1, 0.25f, 0.45f),
        new(1, 0.6f, 0.1f),
        new(1, 0.92f, 0.15f),
        new(0.2f, 0.95f, 0.45f),
        new(0.15f, 0.75f, 1),
        new(0.7f, 0.35f, 1),
    ];

    /// <summary>The radius of the corners. The band's middle follows the object's rectangle.</summary>
    public float Radius { get; set; }

    public float Width { get; set; }

    protected override void OnCreate()
    {
        var mesh = Object.Need<MeshRenderer>().Mesh;
        var path = Outline().ToList();
        for (var i = 0; i < path.Count; i++)
        {
            var (point, outwards) = path[i];
            var color = ColorAt(MathF.Atan2(point.Y, point.X) / MathF.Tau + 1);
            foreach (var (at, alpha, white) in Lanes)
                mesh.AddCorner(
                    point + outwards * at * Width,
                    default,
                    Color.Mix(color, Color.White, white).WithAlpha(alpha)
                );
            var (here, next) = (i * Lanes.Length, (i + 1) % path.Count * Lanes.Length);
            for (var lane = 0; lane < Lanes.Length - 1; lane++)
            {
                mesh.AddTriangle(here + lane, here + lane + 1, next + lane + 1);
                mesh.AddTriangle(next + lane + 1, next + lane, here + lane);
            }
        }
    }

    static Color ColorAt(float turn)
    {
        var at = turn * Rounds * Colors.Length;
        return Color.Mix(Colors[(int)at % Colors.Length], Colors[((int)at + 1) % Colors.Length], at % 1);
    }

    /// <summary>Once around, each corner followed by its side.</summary>
    IEnumerable<(Vector2 Point, Vector2 Outwards)> Outline()
    {
        var half = Place.Size / 2 - new Vector2(Radius);
        Vector2[] centres = [half, new(-half.X, half.Y), -half, new(half.X, -half.Y)];
        for (var corner = 0; corner < centres.Length; corner++)
        {
            var outwards = Vector2.Zero;
            for (var step = 0; step <= StepsPerCorner; step++)
            {
                (outwards.Y, outwards.X) = MathF.SinCos((corner + (float)step / StepsPerCorner) * MathF.PI / 2);
                yield return (centres[corner] + outwards * Radius, outwards);
            }
            for (var step = 1; step < StepsPerSide; step++)
            {
                var along = Vector2.Lerp(
                    centres[corner],
                    centres[(corner + 1) % centres.Length],
                    (float)step / StepsPerSide
                );
                yield return (along + outwards * Radius, outwards);
            }
        }
    }
}
