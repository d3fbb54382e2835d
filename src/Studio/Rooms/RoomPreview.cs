using SkiaSharp;
using Studio.Building;
using Studio.Characters;
using Studio.Pictures;

namespace Studio.Rooms;

/// <summary>Puts rooms with creatures in them on a picture, to look at. It reads the drawings, so no build is needed.</summary>
sealed class RoomPreview(string root)
{
    const int Width = 720;
    const int Height = 1280;
    const int InRow = 5;
    const float SheetScale = 0.5f;

    /// <summary>The game shows models this much larger than they are made.</summary>
    const float CreatureScale = 1.3f;

    /// <summary>Three spots where creatures may stand, in the screen's pixels, the farthest first.</summary>
    static readonly (SKPoint Feet, float Yaw)[] Spots =
    [
        (new(360, 935), 0),
        (new(206, 1005), -14),
        (new(514, 1005), 18),
    ];

    readonly FileStore _store = new(Path.Combine(root, "content"), Path.Combine(root, "build/content"));

    /// <summary>One room at full size, from a list like "7,58011,51003": set 7, with two pieces exchanged.</summary>
    public void WriteRoom(string list, string file) => Write(file, Width, Height, canvas => Draw(canvas, list));

    /// <summary>All sets side by side, at half size.</summary>
    public void WriteAllSets(string file)
    {
        var sets = FurnitureNumber.SetsIn(_store).ToList();
        var rows = sets.Chunk(InRow).Count();
        Write(file, (int)(InRow * Width * SheetScale), (int)(rows * Height * SheetScale), canvas =>
        {
            canvas.Scale(SheetScale);
            foreach (var (index, set) in sets.Index())
            {
                using var restore = new SKAutoCanvasRestore(canvas);
                canvas.Translate(index % InRow * Width, index / InRow * Height);
                canvas.ClipRect(SKRect.Create(Width, Height));
                Draw(canvas, $"{set}");
            }
        });
    }

    static void Write(string file, int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Cream);
        draw(canvas);
        File.WriteAllBytes(file, bitmap.ToPng());
    }

    void Draw(SKCanvas canvas, string list)
    {
        var context = new JobContext(_store, "room");
        using var room = StillRoom.Of(context, list);
        room.Draw(canvas);
        // Each set has other guests, so that a sheet of all sets shows most of the cast.
        var cast = _store.SourcesOf(".character").ToList();
        foreach (var (index, spot) in Spots.Index())
        {
            var design = CharacterDesign.Read(context, cast[(room.Set * Spots.Length + index) % cast.Count]);
            DrawCreature(canvas, design, spot.Feet, spot.Yaw);
        }
    }

    static void DrawCreature(SKCanvas canvas, CharacterDesign design, SKPoint feet, float yaw)
    {
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.Translate(feet);
        canvas.Scale(FurnitureTemplate.PixelsPerUnit * CreatureScale);
        using var shadow = Drawing.Fill(Palette.Ink.Fade(0.28f));
        canvas.DrawOval(0, 0, 0.46f, 0.11f, shadow);
        new CharacterPainter(canvas, design) { Yaw = yaw }.Draw();
    }
}
