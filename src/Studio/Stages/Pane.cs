using SkiaSharp;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>The rounded pink frame through which a picture looks at a board or into a room.</summary>
static class Pane
{
    public static readonly SKColor Rim = Palette.Rgb(0xff8fab);

    /// <summary>Much like the ground of the game's board.</summary>
    public static readonly SKColor Well = Palette.Rgb(0x4a2a78);

    /// <param name="draw">Draws what is seen; it gets the opening.</param>
    public static void DrawPane(this SKCanvas canvas, SKRect box, Action<SKRoundRect> draw)
    {
        var frame = new SKRoundRect(box, 30);
        var opening = frame.Inset(7);
        canvas.DrawRound(frame, Drawing.Fill(Rim.Inked(0.45f)));
        canvas.DrawRound(frame.Inset(2), Drawing.Fill(Drawing.Downwards(box, Rim.Lighter(0.5f), Rim)));
        canvas.DrawWithin(opening, () => draw(opening));
    }

    public static void DrawWell(this SKCanvas canvas, SKRoundRect opening) =>
        canvas.DrawRound(opening, Drawing.Fill(Drawing.Downwards(opening.Rect, Well.Inked(0.3f), Well.Lighter(0.15f))));
}
