using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Studio.Rooms;

/// <summary>Writes the template that puts a piece of furniture in its place.</summary>
static class FurnitureTemplate
{
    /// <summary>The room's camera shows this many pixels a unit.</summary>
    public const float PixelsPerUnit = 128;

    const float SpritePixels = 100;
    const float Scale = SpritePixels / PixelsPerUnit;

    static readonly SKPoint ScreenMiddle = new(360, 640);

    public static string Of(FurniturePiece piece, string sprite, string? rim)
    {
        // An ornament's place is on its parent, the piece at the right.
        var at = piece.Number.Slot == FurnitureNumber.Ornament ? SKPoint.Empty : piece.Place.Origin - ScreenMiddle;
        var box = (SKRect)piece.Bounds;
        var middle = new SKPoint(box.MidX, box.MidY);
        var text = new StringBuilder();
        void Add(FormattableString line) => text.Append(line.ToString(CultureInfo.InvariantCulture)).Append('\n');

        var (x, y) = (at.X / PixelsPerUnit, -at.Y / PixelsPerUnit);
        Add($"{sprite} at={x},{y},{-piece.Place.Depth} scale={Scale} layer=room");
        Add($"  + SpriteRenderer sprite={sprite}");
        Add(
            $"  + BoxCollider center={Local(middle)},0 size={box.Width / SpritePixels},{box.Height / SpritePixels},0.1"
        );
        if (rim is not null)
            Add($"  Rim hidden at=0,0,-0.05\n    + SpriteRenderer sprite={rim}");
        // The ornament brings its own scale along.
        if (piece.Attach is { } attach)
            Add($"  AttachPos at={Local(attach)},-0.5 scale={1 / Scale}");
        if (piece.Clock is { } clock)
            Add($"  Clock < Home/WallClock at={Local(clock)},-0.1");
        return text.ToString();
    }

    static FormattableString Local(SKPoint point) => $"{point.X / SpritePixels},{-point.Y / SpritePixels}";
}
