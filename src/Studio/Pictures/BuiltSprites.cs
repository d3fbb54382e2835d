using System.Text;
using Engine;
using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Finds the sprites that a build has made.</summary>
public static class BuiltSprites
{
    static readonly string[] Looks = ["_press", "_disable"];
    static readonly string[] Sizes = ["_s", "_m", "_l"];

    public static IEnumerable<BuiltSprite> In(string folder) =>
        Directory
            .EnumerateFiles(folder, "*.*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".png" or ".jpg")
            .Order(StringComparer.Ordinal)
            .SelectMany(Read);

    /// <summary>
    /// The names of all sprites by sheet and size, for those who write templates. Looks that belong to a sprite aren't
    /// listed again: "*" stands for _press and _disable, "+" for the larger sizes of an icon.
    /// </summary>
    public static string List(string folder)
    {
        var text = new StringBuilder();
        foreach (var sheet in In(folder).GroupBy(sprite => sprite.Sheet))
        {
            var names = sheet.Select(sprite => sprite.Name).ToHashSet();
            text.Append($"\n**{Path.ChangeExtension(Path.GetRelativePath(folder, sheet.Key), null)}**\n");
            foreach (var size in sheet.Where(sprite => !IsFurtherLook(sprite.Name, names)).GroupBy(s => s.Place.Size))
                text.Append($"- {size.Key.Width} x {size.Key.Height}: ")
                    .AppendJoin(' ', size.Select(sprite => sprite.Name + MarkOf(sprite.Name, names)))
                    .Append('\n');
        }
        return text.ToString();
    }

    static bool IsFurtherLook(string name, HashSet<string> names) =>
        Looks.Any(look => name.EndsWith(look) && names.Contains(name[..^look.Length]))
        || Sizes.Any(size => name.EndsWith(size) && names.Contains(name[..^size.Length] + "_ss"));

    static string MarkOf(string name, HashSet<string> names) =>
        names.Contains(name + "_press") ? "*"
        : name.EndsWith("_ss") ? "+"
        : "";

    static IEnumerable<BuiltSprite> Read(string picture)
    {
        var list = Path.ChangeExtension(picture, ".sheet");
        if (File.Exists(list))
            return SpritePlace
                .ReadList(File.ReadAllText(list))
                .Select(p => new BuiltSprite(picture, p.Name, SKRectI.Create(p.X, p.Y, p.Width, p.Height)));
        using var codec = SKCodec.Create(picture);
        var whole = SKRectI.Create(codec.Info.Width, codec.Info.Height);
        return [new BuiltSprite(picture, Path.GetFileNameWithoutExtension(picture), whole)];
    }
}
