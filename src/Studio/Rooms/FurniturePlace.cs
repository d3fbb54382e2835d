using SkiaSharp;
using Studio.Building;

namespace Studio.Rooms;

/// <summary>Where the furniture of one slot stands, as a line of content/furniture/places has it.</summary>
/// <param name="Origin">The point of the screen at which a drawing's 0,0 lies.</param>
/// <param name="Area">The room that a drawing may take, in its own pixels.</param>
/// <param name="Depth">The distance before the wall, in units.</param>
/// <param name="Patch">The square that serves as the icon of what fills its area.</param>
sealed record FurniturePlace(SKPointI Origin, SKRectI Area, float Depth, Footing Footing, SKRectI? Patch)
{
    const string Places = FurnitureNumber.Folder + "places";

    static readonly Dictionary<string, Footing> Footings = Enum.GetValues<Footing>()
        .ToDictionary(footing => footing.ToString().ToLowerInvariant());

    public static FurniturePlace Of(JobContext context, FurnitureNumber number)
    {
        FurniturePlace? found = null;
        context.ForEachLine(Places, line =>
        {
            var slot = line.Number("the slot");
            var place = Read(line);
            line.End();
            if (slot == number.Slot)
                found = place;
        });
        return found ?? throw new MistakeException(new Mistake(number.Path, 0, $"{Places} has no slot {number.Slot}"));
    }

    static FurniturePlace Read(Line line)
    {
        var footing = line.Choose("footing", line.Word("the footing"), Footings);
        var origin = ToPoint(line, line.Word("the origin"));
        var area = ToBox(line, line.Word("the area"));
        var depth = line.Number("the distance before the wall");
        var patch = line.Setting("icon");
        return new FurniturePlace(origin, area, depth, footing, patch == "" ? null : ToBox(line, patch));
    }

    static SKRectI ToBox(Line line, string text) =>
        text.Split("..") is [var first, var last] && (ToPoint(line, first), ToPoint(line, last)) is var (from, to)
            ? new SKRectI(from.X, from.Y, to.X, to.Y)
            : throw line.Wrong($"an area should look like 0,0..720,830, not \"{text}\"");

    static SKPointI ToPoint(Line line, string text) =>
        text.Split(',') is [var x, var y] && int.TryParse(x, out var left) && int.TryParse(y, out var top)
            ? new SKPointI(left, top)
            : throw line.Wrong($"a place should look like 360,415, not \"{text}\"");
}
