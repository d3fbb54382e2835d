using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// One line of the list beside a picture: which part of it is the sprite of this name. Pixels count from the top left.
/// <see cref="Border"/> is what stays as it is on the left, bottom, right and top when the sprite is stretched.
/// </summary>
public sealed record SpritePlace(string Name, int X, int Y, int Width, int Height)
{
    public Vector4 Border { get; init; }

    /// <summary>The point that hangs at the object's place, in fractions from the bottom left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    public static IEnumerable<SpritePlace> ReadList(string text) =>
        text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Parse);

    /// <exception cref="InvalidDataException">The line is none of such a list.</exception>
    public static SpritePlace Parse(string line)
    {
        var words = line.Split(' ');
        var n = new float[words.Length - 1];
        for (var i = 0; i < n.Length; i++)
            if (!float.TryParse(words[i + 1], CultureInfo.InvariantCulture, out n[i]))
                throw new InvalidDataException($"\"{line}\" is no sprite's place.");
        return n.Length == 10
            ? new SpritePlace(words[0], (int)n[0], (int)n[1], (int)n[2], (int)n[3])
            {
                Border = new Vector4(n[4], n[5], n[6], n[7]),
                Pivot = new Vector2(n[8], n[9]),
            }
            : throw new InvalidDataException($"\"{line}\" is no sprite's place.");
    }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{Name} {X} {Y} {Width} {Height} {Border.X} {Border.Y} {Border.Z} {Border.W} {Pivot.X} {Pivot.Y}"
        );
}
