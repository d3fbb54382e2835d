namespace Lumo;

/// <summary>A set of glyphs: sprite i draws character i.</summary>
public sealed class SpriteFontMap
{
    public string Name { get; set; } = "";
    public string FontKeys { get; set; } = "";
    public Sprite?[] FontSprites { get; set; } = [];

    public Sprite? GetSprite(char c)
    {
        var index = FontKeys.IndexOf(c);
        return index >= 0 && index < FontSprites.Length ? FontSprites[index] : null;
    }
}
