using Engine.Packages;
using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Finds the sprites that a build has made.</summary>
public static class BuiltSprites
{
    public static IEnumerable<BuiltSprite> In(string folder) =>
        Directory
            .EnumerateFiles(folder, "*.*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".png" or ".jpg")
            .Order(StringComparer.Ordinal)
            .SelectMany(Read);

    /// <summary>One line a family of equally large sprites, below the sheet that holds them, for those who write templates.</summary>
    public static string List(string folder)
    {
        var text = new System.Text.StringBuilder();
        foreach (var sheet in In(folder).GroupBy(sprite => sprite.Sheet))
        {
            text.Append($"\n**{Path.ChangeExtension(Path.GetRelativePath(folder, sheet.Key), null)}**\n");
            foreach (var size in sheet.GroupBy(sprite => sprite.Place.Size))
                text.Append($"- {size.Key.Width} x {size.Key.Height}: ")
                    .AppendJoin(' ', size.Select(s => s.Name))
                    .Append('\n');
        }
        return text.ToString();
    }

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
