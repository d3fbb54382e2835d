using System.Text;

namespace Engine;

/// <summary>
/// How pictures are found. A texture or a sheet of sprites goes by its path, a sprite by its name alone, in whichever
/// sheet of the library it lies; a picture without a list is one sprite, named after its file.
/// </summary>
static class PictureLoaders
{
    const string List = ".sheet";

    static readonly string[] Endings = [".png", ".jpg"];

    public static void Register()
    {
        AssetLibrary.Register(ReadTexture);
        AssetLibrary.Register(ReadSheet);
        AssetLibrary.Register(ReadPage);
        AssetLibrary.Register(ReadIndex);
        AssetLibrary.Register(FindSprite);
        AssetLibrary.Register(ReadMaterial);
    }

    static Texture? ReadTexture(AssetLibrary library, string path)
    {
        foreach (var ending in Endings)
            if (library.Source.Read(path + ending) is { } picture)
                return Texture.Read(picture, () => library.Source.Read(path + ending));
        return null;
    }

    /// <summary>Loads a plain material for the texture at that path.</summary>
    static Material? ReadMaterial(AssetLibrary library, string path) =>
        library.Load<Texture>(path) is { } texture ? new Material { Texture = texture } : null;

    static SpriteSheet? ReadSheet(AssetLibrary library, string path)
    {
        var sprites = new List<Sprite>();
        for (var number = 1; library.Load<Page>(SpriteSheet.PagePath(path, number)) is { } page; number++)
            sprites.AddRange(page.Sprites);
        return sprites.Count > 0 ? new SpriteSheet(sprites) : null;
    }

    static Page? ReadPage(AssetLibrary library, string path)
    {
        if (library.Load<Texture>(path) is not { } texture)
            return null;
        if (library.Source.Read(path + List) is not { } list)
            return new Page([Whole(path, texture)]);
        return new Page([.. SpritePlace.ReadList(Encoding.UTF8.GetString(list)).Select(place => Part(texture, place))]);
    }

    static Sprite? FindSprite(AssetLibrary library, string name) =>
        library.Load<SpriteIndex>("")!.SheetOf(name) is { } page
            ? library.Load<Page>(page)?.Sprites.Find(sprite => sprite.Name == name)
            : null;

    /// <summary>Reads which sheet holds which sprites, without loading a single picture.</summary>
    static SpriteIndex ReadIndex(AssetLibrary library, string _)
    {
        var sheets = new Dictionary<string, string>();
        foreach (var file in library.Source.Files.Order(StringComparer.Ordinal))
        {
            var path = file[..^Path.GetExtension(file).Length];
            if (file.EndsWith(List))
                foreach (var place in SpritePlace.ReadList(Encoding.UTF8.GetString(library.Source.Read(file)!)))
                    sheets.TryAdd(place.Name, path);
            else if (Endings.Any(file.EndsWith) && !library.Source.Files.Contains(path + List))
                sheets.TryAdd(Path.GetFileName(path), path);
        }
        return new SpriteIndex(sheets);
    }

    static Sprite Whole(string path, Texture texture) =>
        Part(
            texture,
            new SpritePlace(Path.GetFileName(path), 0, 0, texture.Width, texture.Height)
            {
                SolidFrom = texture.IsOpaque ? 1 : null,
            }
        );

    static Sprite Part(Texture texture, SpritePlace place)
    {
        var region = new Rect(place.X, texture.Height - place.Y - place.Height, place.Width, place.Height);
        return new Sprite(place.Name, texture, region, place.Pivot, place.Border)
        {
            Ink = place.Ink,
            Repeats = place.Repeats,
            Overhang = place.Overhang,
            Blank = place.Blank,
            SolidFrom = place.SolidFrom,
        };
    }

    /// <summary>The sprites on one of a sheet's pictures. A sprite that is wanted by name loads only its own page.</summary>
    sealed record Page(List<Sprite> Sprites);

    /// <summary>The sheets of a library by the names of their sprites.</summary>
    sealed class SpriteIndex(Dictionary<string, string> sheets)
    {
        public string? SheetOf(string name) => sheets.GetValueOrDefault(name);
    }
}
