using SkiaSharp;
using Studio.Building;

namespace Studio.Rooms;

/// <summary>Pieces of furniture in their places, drawn in the screen's pixels as the room's camera sees them.</summary>
sealed class StillRoom(JobContext context, IEnumerable<FurnitureNumber> numbers) : IDisposable
{
    readonly List<FurniturePiece> _pieces = [.. numbers.Select(number => new FurniturePiece(context, number))];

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

    SKPoint OriginOf(FurniturePiece piece) =>
        piece.Number.Slot == FurnitureNumber.Ornament && _pieces.Find(other => other.Attach is not null) is { } host
            ? host.Place.Origin + host.Attach!.Value
            : piece.Place.Origin;
}
