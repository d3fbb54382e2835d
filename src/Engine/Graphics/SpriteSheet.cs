namespace Engine;

/// <summary>The sprites of one sheet, in the order in which its list names them.</summary>
public sealed class SpriteSheet(IReadOnlyList<Sprite> sprites)
{
    public IReadOnlyList<Sprite> Sprites { get; } = sprites;

    /// <summary>A sprite by its name, or none.</summary>
    public Sprite? this[string name] => Sprites.FirstOrDefault(s => s.Name == name);

    /// <summary>A sheet too large for one picture goes on in further pages, PATH~2, PATH~3 and so on.</summary>
    public static string PagePath(string path, int number) => number == 1 ? path : $"{path}~{number}";
}
