namespace Lumo;

/// <summary>Holds the glyph sets of a scene. A template gives one set, as a name, its characters and its sprites.</summary>
public sealed class SpriteFontBinder : Component
{
    public SpriteFontMap[] FontTable { get; set; } = [];

    /// <summary>For a template's single set.</summary>
    public string FontName { get; set; } = "";
    public string FontKeys { get; set; } = "";
    public Sprite[] FontSprites { get; set; } = [];

    public SpriteFontMap? GetFontMap(string name) =>
        name.Length > 0 && name == FontName
            ? new SpriteFontMap
            {
                Name = FontName,
                FontKeys = FontKeys,
                FontSprites = FontSprites,
            }
            : Array.Find(FontTable, map => map.Name == name);
}
