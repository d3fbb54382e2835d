using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// What emitters let fly. <c>particle NAME DRAWING WIDTHxHEIGHT [pivot=0.5]</c> is a drawing from
/// "content/drawings/particles", in greys for the emitter to dye; the pivot's height is counted from its foot.
/// <c>spin NAME ICON WIDTHxHEIGHT EDGE</c> is a round icon as a thick disc with an edge of that colour, through half a
/// turn: NAME_0 to NAME_7.
/// </summary>
static class Particles
{
    const int Frames = 8;

    /// <summary>The thickness of a disc, as a share of its picture's width.</summary>
    const float Thickness = 0.17f;

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var sprite = Drawings.From("content/drawings/particles", line, easel);
        yield return sprite with
        {
            Pivot = new SKPoint(0.5f, line.Setting("pivot", 0.5f)),
        };
    }

    public static IEnumerable<Sprite> DrawSpin(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var icon = easel.Icon(line, line.Word("the icon"));
        var (width, height) = line.Size();
        var edge = line.Colour();
        return Enumerable
            .Range(0, Frames)
            .Select(frame => new Sprite($"{name}_{frame}", width, height, canvas =>
            {
                canvas.Scale((float)width / Easel.IconSize, (float)height / Easel.IconSize);
                using var disc = Disc(icon, edge, frame * MathF.PI / Frames);
                canvas.DrawOutlined(disc, 4, edge.Inked(0.6f));
            }));
    }

    /// <summary>The icon's shape from the back of the disc to its front, and on that the icon, narrowed by the turn.</summary>
    static SKPicture Disc(SKPicture icon, SKColor edge, float angle)
    {
        const int Slices = 16;
        const float Middle = Easel.IconSize / 2f;
        var (sin, cos) = MathF.SinCos(angle);
        var depth = MathF.CopySign(Thickness * Easel.IconSize * sin, cos);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(Easel.IconSize, Easel.IconSize));
        using var plain = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(edge, SKBlendMode.SrcIn) };
        for (var slice = 0; slice <= Slices; slice++)
        {
            var narrowed = SKMatrix.CreateScale(MathF.Max(MathF.Abs(cos), 0.08f), 1, Middle, Middle);
            narrowed.TransX += depth * ((float)slice / Slices - 0.5f);
            canvas.DrawPicture(icon, narrowed, slice < Slices ? plain : null);
        }
        return recorder.EndRecording();
    }
}
