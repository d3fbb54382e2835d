using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// Plain white shapes for images, masks and composed pictures to tint: <c>light NAME KIND WIDTHxHEIGHT</c>. What emitters
/// let fly is drawn by <see cref="Particles"/>.
/// </summary>
static class Lights
{
    /// <summary>The outline of a star in a box of 100 by 100.</summary>
    public const string Star = "M50,8 L62,36 L92,39 L69,59 L76,89 L50,73 L24,89 L31,59 L8,39 L38,36 Z";

    static readonly SKColor White = SKColors.White;

    public static readonly IReadOnlyDictionary<string, Action<SKCanvas, SKRect>> Kinds = new Dictionary<
        string,
        Action<SKCanvas, SKRect>
    >
    {
        ["white"] = (canvas, box) => canvas.DrawRound(SKRect.Inflate(box, 1, 1), 0, Drawing.Fill(White)),
        ["dot"] = (canvas, box) => Oval(canvas, SKRect.Inflate(box, -1, -1), Drawing.Fill(White)),
        ["glow"] = (canvas, box) =>
            Oval(
                canvas,
                box,
                Drawing.Fill(Drawing.Outwards(box, White, White.Fade(0.45f), White.Fade(0.12f), White.Fade(0)))
            ),
        ["shadow"] = DrawShadow,
        ["ring"] = (canvas, box) =>
            Oval(
                canvas,
                SKRect.Inflate(box, -box.Width * 0.06f, -box.Width * 0.06f),
                Drawing.Pen(White, box.Width * 0.07f)
            ),
        ["spark"] = (canvas, box) => Shape(canvas, box, "M50,2 Q54,46 98,50 Q54,54 50,98 Q46,54 2,50 Q46,46 50,2 Z"),
        ["star"] = (canvas, box) => Shape(canvas, box, Star),
        ["heart"] = (canvas, box) =>
            Shape(canvas, box, "M50,92 C10,64 4,44 9,28 C15,10 38,9 50,28 C62,9 85,10 91,28 C96,44 90,64 50,92 Z"),
        ["rays"] = DrawRays,
        ["round"] = (canvas, box) => canvas.DrawRound(box, Math.Min(box.Width, box.Height) / 4, Drawing.Fill(White)),
        ["frame"] = (canvas, box) =>
            canvas.DrawRound(SKRect.Inflate(box, -5, -5), box.Width / 3, Drawing.Pen(White, 8)),
        // Its outermost pixels only continue it, for the edges to be filtered against.
        ["corner"] = (canvas, box) =>
            Shape(canvas, box, "M0,0 H100 V3.125 H96.875 A93.75,93.75 0 0 0 3.125,96.875 V100 H0 Z"),
    };

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var kind = line.Word("the kind");
        var draw = line.Choose("light", kind, Kinds);
        var (width, height) = line.Size();
        yield return new Sprite(name, width, height, canvas => draw(canvas, SKRect.Create(width, height)))
        {
            Border = kind switch
            {
                // Plain white is stretched over whole screens; its soft edge must not grow with it.
                "white" => new SKRectI(2, 2, 2, 2),
                "frame" => new SKRectI(width / 2 - 1, height / 2 - 1, width / 2 - 1, height / 2 - 1),
                _ => null,
            },
        };
    }

    static void Oval(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        using (paint)
            canvas.DrawOval(box, paint);
    }

    static void Shape(SKCanvas canvas, SKRect box, string data)
    {
        canvas.Scale(box.Width / 100, box.Height / 100);
        canvas.DrawShape(data, Drawing.Fill(White));
    }

    /// <summary>The shade under something that stands on the floor: a warm oval with a narrow soft edge.</summary>
    static void DrawShadow(SKCanvas canvas, SKRect box)
    {
        canvas.Scale(1, box.Height / box.Width);
        var round = SKRect.Create(box.Width, box.Width);
        // The palette's ink would turn grey on a light floor.
        var shade = Palette.Rgb(0x7a1f45);
        float[] opacities = [0.56f, 0.56f, 0.54f, 0.5f, 0.46f, 0.42f, 0.36f, 0];
        Oval(
            canvas,
            round,
            Drawing.Fill(Drawing.Outwards(round, [.. opacities.Select(opacity => shade.Fade(opacity))]))
        );
    }

    static void DrawRays(SKCanvas canvas, SKRect box)
    {
        const int count = 12;
        canvas.Translate(box.MidX, box.MidY);
        var length = box.Width / 2;
        for (var ray = 0; ray < count; ray++)
        {
            canvas.RotateDegrees(360f / count);
            var half = length * MathF.Tan(MathF.PI / count / 2);
            var data = FormattableString.Invariant($"M0,0 L{-half},{-length} L{half},{-length} Z");
            canvas.DrawShape(
                data,
                Drawing.Fill(
                    Drawing.Outwards(new SKRect(-length, -length, length, length), White.Fade(0.8f), White.Fade(0))
                )
            );
        }
    }
}
