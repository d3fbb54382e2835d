namespace Engine;

/// <summary>The sprites of one picture, in the order in which its list names them.</summary>
public sealed class SpriteSheet(IReadOnlyList<Sprite> sprites)
{
    public IReadOnlyList<Sprite> Sprites { get; } = sprites;

    /// <summary>A sprite by its name, or none.</summary>
    public Sprite? this[string name] => Sprites.FirstOrDefault(s => s.Name == name);
}
