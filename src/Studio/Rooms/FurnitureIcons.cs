using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Rooms;

/// <summary>Makes the package "icon_furniture_NUMBER" of a piece or a set: a small picture for lists, and a large one.</summary>
static class FurnitureIcons
{
    const int FirstSetNumber = 60000;

    /// <summary>A carpet as flat as in the room would be a sliver; its icon shows it more from above.</summary>
    const float CarpetStretch = 1.9f;

    static readonly (string Prefix, int Size)[] Sizes = [("icon", 120), ("ui", 320)];

    /// <summary>The part of the screen that a set's icon shows.</summary>
    static readonly SKRect RoomPatch = new(0, 150, 720, 1090);

    public static void WritePiece(JobContext context, FurniturePiece piece)
    {
        if (piece.Place.Patch is not { } patch)
        {
            Write(context, $"{piece.Number}", (canvas, size) => DrawWhole(canvas, piece, size));
            return;
        }
        using var room = new StillRoom(context, [FurnitureNumber.DayView]);
        Write(context, $"{piece.Number}", (canvas, size) => DrawFramed(canvas, patch, size, () =>
            {
                room.Draw(canvas);
                piece.Draw(canvas);
            }));
    }

    public static void WriteSet(JobContext context, int set)
    {
        using var room = new StillRoom(context, [FurnitureNumber.DayView, .. FurnitureNumber.PiecesOf(set)]);
        Write(context, $"{FirstSetNumber + set}", (canvas, size) =>
            DrawFramed(canvas, RoomPatch, size, () => room.Draw(canvas))
        );
    }

    static void Write(JobContext context, string number, Action<SKCanvas, int> draw)
    {
        foreach (var (prefix, size) in Sizes)
        {
            using var bitmap = new SKBitmap(size, size);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            draw(canvas, size);
            context.Write($"parts/icon_furniture_{number}/{prefix}_furniture_{number}.png", bitmap.ToPng());
        }
    }

    /// <summary>Draws a piece without the glow that the icon's edge would cut, and with a line that holds at a small size.</summary>
    static void DrawWhole(SKCanvas canvas, FurniturePiece piece, int size)
    {
        var tilt = SKMatrix.CreateScale(1, piece.Place.Footing == Footing.Lies ? CarpetStretch : 1);
        using var body = new Cutout(SKRectI.Create(size, size), own =>
        {
            Fit(own, tilt.MapRect(piece.Bounds), size);
            own.Concat(tilt);
            piece.PaintBody(own);
        });
        using var shape = body.ToSilhouette(Palette.Ink);
        shape.DrawSpread(canvas, 1);
        using var solid = new SKPaint { ColorFilter = Cutout.SolidOnly };
        body.Draw(canvas, solid);
    }

    /// <summary>Draws a part of the room as a card with round corners.</summary>
    static void DrawFramed(SKCanvas canvas, SKRect patch, int size, Action draw)
    {
        Fit(canvas, patch, size);
        var side = MathF.Max(patch.Width, patch.Height);
        using var card = new SKRoundRect(patch, side * 0.11f);
        canvas.Save();
        canvas.ClipRoundRect(card, antialias: true);
        draw();
        canvas.Restore();
        using var line = Drawing.Pen(Palette.Ink, side * 0.022f);
        canvas.DrawRoundRect(card, line);
    }

    static void Fit(SKCanvas canvas, SKRect box, int size)
    {
        canvas.Translate(size / 2f, size / 2f);
        canvas.Scale(size * 0.94f / MathF.Max(box.Width, box.Height));
        canvas.Translate(-box.MidX, -box.MidY);
    }
}
