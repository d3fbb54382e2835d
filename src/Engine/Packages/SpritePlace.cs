using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// One line of the list beside a picture: which part of it is the sprite of this name. Pixels count from the top left.
/// <see cref="Border"/> is what stays as it is on the left, bottom, right and top when the sprite is stretched. What
/// few sprites have follows the ten numbers, as in <c>ink=#8a1440 repeats overhang=20</c>.
/// </summary>
public sealed record SpritePlace(string Name, int X, int Y, int Width, int Height)
{
    const int Numbers = 10;

    public Vector4 Border { get; init; }

    /// <summary>The point that hangs at the object's place, in fractions from the bottom left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <inheritdoc cref="Sprite.Ink"/>
    public Color32? Ink { get; init; }

    /// <inheritdoc cref="Sprite.Repeats"/>
    public bool Repeats { get; init; }

    /// <inheritdoc cref="Sprite.Overhang"/>
    public int Overhang { get; init; }

    /// <inheritdoc cref="Sprite.Blank"/>
    public Vector4 Blank { get; init; }

    /// <inheritdoc cref="Sprite.SolidFrom"/>
    public int? SolidFrom { get; init; }

    public static IEnumerable<SpritePlace> ReadList(string text) =>
        text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Parse);

    /// <exception cref="InvalidDataException">The line is none of such a list.</exception>
    public static SpritePlace Parse(string line)
    {
        var words = line.Split(' ');
        var n = new float[Numbers];
        for (var i = 0; i < Numbers; i++)
            if (i + 1 >= words.Length || !float.TryParse(words[i + 1], CultureInfo.InvariantCulture, out n[i]))
                throw NoPlace(line);
        var place = new SpritePlace(words[0], (int)n[0], (int)n[1], (int)n[2], (int)n[3])
        {
            Border = new Vector4(n[4], n[5], n[6], n[7]),
            Pivot = new Vector2(n[8], n[9]),
        };
        foreach (var word in words.Skip(1 + Numbers))
            place = place.With(word) ?? throw NoPlace(line);
        return place;
    }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{Name} {X} {Y} {Width} {Height} {Border.X} {Border.Y} {Border.Z} {Border.W} {Pivot.X} {Pivot.Y}"
        )
        + (Ink is { } ink ? $" ink=#{ink.R:x2}{ink.G:x2}{ink.B:x2}" : "")
        + (Repeats ? " repeats" : "")
        + (Overhang > 0 ? $" overhang={Overhang}" : "")
        + (Blank != default ? $" blank={(int)Blank.X},{(int)Blank.Y},{(int)Blank.Z},{(int)Blank.W}" : "")
        + (SolidFrom is { } margin ? $" solid={margin}" : "");

    SpritePlace? With(string word) =>
        word.Split('=') switch
        {
            ["ink", var text] when Color.TryParse(text, out var ink) => this with { Ink = ink },
            ["repeats"] => this with { Repeats = true },
            ["overhang", var text] when int.TryParse(text, out var pixels) => this with { Overhang = pixels },
            ["solid", var text] when int.TryParse(text, out var margin) => this with { SolidFrom = margin },
            ["blank", var text]
                when text.Split(',') is { Length: 4 } sides && sides.All(side => int.TryParse(side, out _)) => this with
            {
                Blank = new Vector4(TextValues.Numbers(text)),
            },
            _ => null,
        };

    static InvalidDataException NoPlace(string line) => new($"\"{line}\" is no sprite's place.");
}
