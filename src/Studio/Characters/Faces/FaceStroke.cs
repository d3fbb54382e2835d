using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>
/// <c>draw "PATH DATA" [both] [over] [fill=COLOUR] [line=COLOUR] [width=2]</c>: something drawn on a face, on both its
/// sides if so asked, and under the eyes and the mouth unless it is to lie over them.
/// </summary>
public sealed record FaceStroke(string Data, bool IsPaired, bool IsOver, SKColor Fill, SKColor Line, float Width)
{
    const string Clear = "#00000000";

    public static FaceStroke Read(Line line, IReadOnlyDictionary<string, SKColor> colours)
    {
        var data = line.Word("the path");
        using var path = SKPath.ParseSvgPathData(data) ?? throw line.Wrong($"\"{data}\" is no path");
        return new FaceStroke(
            data,
            line.Take("both") is not null,
            line.Take("over") is not null,
            line.Colour(line.Setting("fill", Clear), colours),
            line.Colour(line.Setting("line", Clear), colours),
            line.Setting("width", 2f)
        );
    }

    public void Draw(SKCanvas canvas)
    {
        canvas.Save();
        for (var side = 0; side < (IsPaired ? 2 : 1); side++)
        {
            canvas.DrawShape(Data, Drawing.Fill(Fill));
            canvas.DrawShape(Data, Drawing.Pen(Line, Width));
            canvas.Scale(-1, 1);
        }
        canvas.Restore();
    }
}
