using Studio.Building;
using Studio.Pictures;

namespace Studio.Rooms;

/// <summary>
/// Makes of each drawing "content/furniture/NUMBER.svg" the package that the room loads, with picture, rim and template,
/// and a second package with its icons. Each set has icons too.
/// </summary>
public sealed class FurnitureMaker : IMaker
{
    public IEnumerable<Job> Plan(FileStore store) =>
        [
            .. FurnitureNumber
                .SetsIn(store)
                .Select(set => new Job($"furniture set {set}", context => FurnitureIcons.WriteSet(context, set))),
            .. store
                .SourcesOf(".svg")
                .Where(path => path.StartsWith(FurnitureNumber.Folder) && path != FurniturePiece.SharedParts)
                .Select(path => new Job(path, MakePiece)),
        ];

    static void MakePiece(JobContext context)
    {
        var number = FurnitureNumber.Parse(Path.GetFileNameWithoutExtension(context.Source));
        var name = $"furniture_{number}";
        using var piece = new FurniturePiece(context, number);
        using var picture = piece.ToPicture();
        using var rimPicture = piece.ToRim();
        var rim = rimPicture.ToSprite($"{name}_rim");
        Sheet.Write(context, $"parts/{name}/{name}_picture", [picture.ToSprite(name)!]);
        if (rim is not null)
            Sheet.Write(context, $"parts/{name}/{name}_rim", [rim]);
        context.Write($"parts/{name}/{name}.tmpl", FurnitureTemplate.Of(piece, name, rim?.Name));
        if (number.Slot != FurnitureNumber.View)
            FurnitureIcons.WritePiece(context, piece);
    }
}
