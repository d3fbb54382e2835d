using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>The sprites of one picture, in the order in which its list names them.</summary>
public sealed class SpriteSheet(Texture texture, IReadOnlyList<Sprite> sprites)
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    public Texture Texture { get; } = texture;

    public IReadOnlyList<Sprite> Sprites { get; } = sprites;

    /// <summary>A sprite by its name, or none.</summary>
    public Sprite? this[string name]
    {
        get
        {
            foreach (var sprite in Sprites)
            {
                if (sprite.Name == name)
                    return sprite;
            }
            return null;
        }
    }

    /// <summary>
    /// A picture with the ".sheet" beside it, which has one line a sprite: "NAME LEFT TOP WIDTH HEIGHT", and if need be
    /// "border LEFT BOTTOM RIGHT TOP" and "pivot X Y". A picture without one is a single sprite.
    /// </summary>
    internal static SpriteSheet? Read(AssetLibrary library, string path)
    {
        if (library.LoadOwn<Texture>(path) is not { } texture)
            return null;
        if (library.Source.Read(path + ".sheet") is not { } list)
            return new SpriteSheet(texture, [Whole(texture, path[(path.LastIndexOf('/') + 1)..])]);
        var lines = Encoding.UTF8.GetString(list).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return new SpriteSheet(texture, Array.ConvertAll(lines, line => Parse(line, texture)));
    }

    /// <summary>"SHEET/NAME" is the sprite of that name, a sheet's own path its first sprite.</summary>
    internal static Sprite? ReadSprite(AssetLibrary library, string path)
    {
        if (library.LoadOwn<SpriteSheet>(path) is { } own)
            return own.Sprites[0];
        var slash = path.LastIndexOf('/');
        return slash < 0 ? null : library.LoadOwn<SpriteSheet>(path[..slash])?[path[(slash + 1)..]];
    }

    static Sprite Whole(Texture texture, string name) =>
        new(name, texture, new Rect(0, 0, texture.Width, texture.Height), Middle, default);

    static Sprite Parse(string line, Texture texture)
    {
        var words = line.Split(' ');
        var region = Numbers(words, 1, 4);
        var (border, pivot) = (Array.IndexOf(words, "border"), Array.IndexOf(words, "pivot"));
        return new Sprite(
            words[0],
            texture,
            new Rect(region[0], texture.Height - region[1] - region[3], region[2], region[3]),
            pivot < 0 ? Middle : new Vector2(Numbers(words, pivot + 1, 2)),
            border < 0 ? default : new Vector4(Numbers(words, border + 1, 4))
        );
    }

    static float[] Numbers(string[] words, int first, int count) =>
        Array.ConvertAll(words[first..(first + count)], word => float.Parse(word, CultureInfo.InvariantCulture));
}
