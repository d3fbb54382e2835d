using System.Numerics;
using Studio.Building;

namespace Studio.Rooms;

/// <summary>Where the furniture of one kind stands, as a line of content/furniture/places has it.</summary>
sealed record FurniturePlace(Vector2 Middle, float Depth, Vector2? Attach, bool Stands, bool IsFlat)
{
    public static FurniturePlace Read(Line line) =>
        new(
            ToPair(line, line.Word("the middle")),
            line.Number("the distance before the wall"),
            line.Setting("attach") is { Length: > 0 } attach ? ToPair(line, attach) : null,
            line.Setting("stands") == "yes",
            line.Setting("flat") == "yes"
        );

    static Vector2 ToPair(Line line, string text) =>
        text.Split(',') is [var x, var y] && int.TryParse(x, out var left) && int.TryParse(y, out var top)
            ? new Vector2(left, top)
            : throw line.Wrong($"a place should look like 360,415, not \"{text}\"");
}
