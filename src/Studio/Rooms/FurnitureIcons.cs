using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Rooms;

/// <summary>Makes the package "icon_furniture_NUMBER" of a piece or a set: a small picture for lists, and a large one.</summary>
static class FurnitureIcons
{
    const int FirstSetNumber = 60000;

    /// <summary>An icon is drawn this large and then made smaller, which smooths its edges.</summary>
    const int Side = 640;

    /// <summary>A carpet as flat as in the room would be a sliver; its icon shows it more from above.</summary>
    const float CarpetStretch = 1.9f;

    static readonly (string Prefix, int Size)[] Sizes = [("icon", 120), ("ui", 320)];

    /// <summary>The part of the screen that a set's icon shows.</summary>
    static readonly SKRect RoomPatch = new(0, 150, 720, 1090);

    public static void WritePiece(JobContext context, FurniturePiece piece)
    {
        if (piece.Place.Patch is not { } patch)
        {
            Write(context, $"{piece.Number}", canvas => DrawWhole(canvas, piece));
            return;
        }
        using var view = new FurniturePiece(context, FurnitureNumber.DayView);
        Write(context, $"{piece.Number}", canvas => DrawCard(canvas, patch, view.Draw, piece.Draw));
    }

    public static void WriteSet(JobContext context, int set)
    {
        using var room = new StillRoom(context, [FurnitureNumber.DayView, .. FurnitureNumber.PiecesOf(set)]);
        Write(context, $"{FirstSetNumber + set}", canvas => DrawCard(canvas, RoomPatch, room.Draw));
    }

    static void Write(JobContext context, string number, Action<SKCanvas> draw)
    {
        using var large = new Cutout(SKRectI.Create(Side, Side), draw);
        foreach (var (prefix, size) in Sizes)
        {
            using var bitmap = new SKBitmap(size, size);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.Scale(size / (float)Side);
            large.Draw(canvas);
            context.Write($"parts/icon_furniture_{number}/{prefix}_furniture_{number}.png", bitmap.ToPng());
        }
    }

    /// <summary>Draws a piece without its glow, which the icon's edge would cut.</summary>
    static void DrawWhole(SKCanvas canvas, FurniturePiece piece)
    {
        var tilt = SKMatrix.CreateScale(1, piece.Place.Footing == Footing.Lies ? CarpetStretch : 1);
        using var solid = new SKPaint { ColorFilter = Cutout.SolidOnly };
        canvas.SaveLayer(solid);
        Fit(canvas, tilt.MapRect(piece.Bounds));
        canvas.Concat(tilt);
        piece.PaintBody(canvas);
        canvas.Restore();
    }

    /// <summary>Draws a part of the room as a card with round corners.</summary>
    static void DrawCard(SKCanvas canvas, SKRect patch, params Action<SKCanvas>[] layers)
    {
        Fit(canvas, patch);
        var side = MathF.Max(patch.Width, patch.Height);
        using var card = new SKRoundRect(patch, side * 0.11f);
        canvas.Save();
        canvas.ClipRoundRect(card, antialias: true);
        foreach (var draw in layers)
            draw(canvas);
        canvas.Restore();
        using var line = Drawing.Pen(Palette.Ink, side * 0.022f);
        canvas.DrawRoundRect(card, line);
    }

    static void Fit(SKCanvas canvas, SKRect box)
    {
        canvas.Translate(Side / 2f, Side / 2f);
        canvas.Scale(Side * 0.94f / MathF.Max(box.Width, box.Height));
        canvas.Translate(-box.MidX, -box.MidY);
    }
}
