using SkiaSharp;
using Studio.Building;

namespace Studio.Rooms;

/// <summary>Pieces of furniture in their places, drawn in the screen's pixels as the room's camera sees them.</summary>
sealed class StillRoom(JobContext context, IEnumerable<FurnitureNumber> numbers) : IDisposable
{
    readonly List<FurniturePiece> _pieces = [.. numbers.Select(number => new FurniturePiece(context, number))];

    /// <summary>The set of the last piece.</summary>
    public int Set => _pieces[^1].Number.Set;

    /// <summary>The room by day, from a list like "7,58011,51003": set 7, with two pieces exchanged.</summary>
    public static StillRoom Of(JobContext context, string list) =>
        new(
            context,
            list.Split(',')
                .SelectMany(PiecesFor)
                .Prepend(FurnitureNumber.DayView)
                .GroupBy(piece => piece.Slot)
                .Select(slot => slot.Last())
        );

    public void Draw(SKCanvas canvas)
    {
        foreach (
            var piece in _pieces.OrderBy(piece => (piece.Number.Slot == FurnitureNumber.Ornament, piece.Place.Depth))
        )
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(OriginOf(piece));
            piece.Draw(canvas);
        }
    }

    public void Dispose() => _pieces.ForEach(piece => piece.Dispose());

    static IEnumerable<FurnitureNumber> PiecesFor(string word) =>
        int.TryParse(word, out var set) && set < 1000 ? FurnitureNumber.PiecesOf(set) : [FurnitureNumber.Parse(word)];

    SKPoint OriginOf(FurniturePiece piece) =>
        piece.Number.Slot == FurnitureNumber.Ornament && _pieces.Find(other => other.Attach is not null) is { } host
            ? host.Place.Origin + host.Attach!.Value
            : piece.Place.Origin;
}
