using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>What stands on a button, tab or badge: <c>[icon=NAME] [text="..."]</c>.</summary>
sealed record Inscription(SKPicture? Icon, string Text)
{
    public bool IsEmpty => Icon is null && Text == "";

    /// <summary>Whether the icon has lost its colours, as on what can't be used.</summary>
    public bool IsFaded { get; init; }

    public static Inscription Read(Line line, Easel easel) =>
        new(line.Setting("icon") is { Length: > 0 } drawing ? easel.Icon(line, drawing) : null, line.Setting("text"));

    /// <summary>An icon stands before its words on a wide face, and above them on a square one.</summary>
    public void Draw(SKCanvas canvas, SKRect face, SKColor ink)
    {
        // Small faces give more of their height to the letters.
        var size = MathF.Min(face.Height * 0.72f, 12 + face.Height * 0.37f);
        var room = SKRect.Inflate(face, -face.Height * 0.26f, 0);
        if (Icon is null)
            canvas.DrawCaption(Text, room, size, SKColors.White, ink);
        else if (Text == "")
            DrawIcon(canvas, face.MidX, face.MidY, MathF.Min(face.Width, face.Height) * 0.76f, ink);
        else if (face.Width > face.Height * 1.5f)
            DrawSideBySide(canvas, room, size * 0.92f, ink);
        else
            DrawStacked(canvas, face, ink);
    }

    void DrawSideBySide(SKCanvas canvas, SKRect room, float size, SKColor ink)
    {
        var side = room.Height * 0.7f;
        var step = side * 1.2f;
        var words = MathF.Min(CaptionPainter.WidthOf(Text, size), room.Width - step);
        var left = room.MidX - (step + words) / 2;
        DrawIcon(canvas, left + side / 2, room.MidY, side, ink);
        canvas.DrawCaption(Text, SKRect.Create(left + step, room.Top, words, room.Height), size, SKColors.White, ink);
    }

    void DrawStacked(SKCanvas canvas, SKRect face, SKColor ink)
    {
        DrawIcon(canvas, face.MidX, face.Top + face.Height * 0.37f, face.Height * 0.62f, ink);
        // Of moderate size, so that long and short words come out alike beside each other.
        var size = MathF.Min(face.Height * 0.27f, 13 + face.Height * 0.115f);
        var margin = face.Width * 0.08f;
        var foot = new SKRect(face.Left + margin, face.Bottom - face.Height * 0.38f, face.Right - margin, face.Bottom);
        canvas.DrawCaption(Text, foot, size, SKColors.White, ink);
    }

    void DrawIcon(SKCanvas canvas, float x, float y, float side, SKColor ink)
    {
        var box = SKRect.Create(x - side / 2, y - side / 2, side, side);
        if (IsFaded && !IconPainter.IsWhite(Icon!))
            canvas.DrawFaded(faded => IconPainter.DrawOnColour(faded, Icon!, box, ink));
        else
            IconPainter.DrawOnColour(canvas, Icon!, box, ink);
    }
}
