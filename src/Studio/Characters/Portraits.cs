using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>The four pictures of a character: two of its head, two of the whole figure.</summary>
static class Portraits
{
    const float Margin = 0.03f;
    const int PlayerSize = 128;

    static readonly SKColor PlayerSky = SKColor.Parse("#e4f5ff");
    static readonly SKColor PlayerGround = SKColor.Parse("#fff3dc");

    public static IReadOnlyList<Sprite> Of(CharacterDesign design) =>
        [
            new Sprite("ui_charaicon_home", 128, 128, canvas =>
                DrawWithin(canvas, design, 128, headOnly: true, 0.045f)
            ),
            new Sprite("ui_charaicon_large", 480, 480, canvas =>
                DrawWithin(canvas, design, 480, headOnly: false, 0.028f)
            ),
            new Sprite("ui_charaicon_middle", 200, 200, canvas =>
                DrawWithin(canvas, design, 200, headOnly: false, 0.036f)
            ),
            new Sprite("ui_charaicon_puzzle", 128, 128, canvas => DrawPiece(canvas, design)) { Pivot = Pieces.Pivot },
        ];

    /// <summary>A head before a soft ground: the game cuts such pictures to its own shapes.</summary>
    public static Sprite OfPlayer(CharacterDesign design) => new("player", PlayerSize, PlayerSize, canvas =>
        {
            var box = SKRect.Create(PlayerSize, PlayerSize);
            using var ground = Drawing.Fill(Drawing.Downwards(box, PlayerSky, PlayerGround));
            canvas.DrawRect(box, ground);
            canvas.Translate(PlayerSize * 0.06f, PlayerSize * 0.06f);
            DrawWithin(canvas, design, PlayerSize * 0.88f, headOnly: true, 0.045f);
        });

    /// <summary>As large as fits, in the middle.</summary>
    static void DrawWithin(SKCanvas canvas, CharacterDesign design, float size, bool headOnly, float line)
    {
        var painter = new CharacterPainter(canvas, design) { Line = line, HeadOnly = headOnly };
        var room = painter.Measure();
        var scale = size * (1 - 2 * Margin) / Math.Max(room.Width, room.Height);
        canvas.Translate(size / 2 - room.MidX * scale, size / 2 - room.MidY * scale);
        canvas.Scale(scale);
        painter.Draw();
    }

    /// <summary>On the board all bodies are equally large, and what grows on their heads is as large as has room.</summary>
    static void DrawPiece(SKCanvas canvas, CharacterDesign design)
    {
        foreach (var growth in new[] { 0.72f, 0.6f, 0.45f, 0.3f })
        {
            var painter = new CharacterPainter(canvas, design)
            {
                Line = 0.042f,
                HeadOnly = true,
                Growth = growth,
            };
            var body = painter.MeasureBody();
            var scale = 4 * Pieces.Radius / (body.Width + body.Height);
            var whole = painter.Measure();
            if (whole.Width * scale > Pieces.Side || Pieces.MiddleY - (body.MidY - whole.Top) * scale < 0)
                continue;
            canvas.Translate(Pieces.Side / 2f - body.MidX * scale, Pieces.MiddleY - body.MidY * scale);
            canvas.Scale(scale);
            painter.Draw();
            return;
        }
    }

    /// <summary>A head that looks over an edge whose middle is at this point; delighted, if asked to be.</summary>
    public static void DrawPeeking(SKCanvas canvas, CharacterDesign design, SKPoint edge, float width, bool delighted)
    {
        var painter = new CharacterPainter(canvas, design)
        {
            Line = 0.036f,
            HeadOnly = true,
            Growth = 0.8f,
            Expression = delighted ? Expression.Laugh : Expression.Default,
        };
        var body = painter.MeasureBody();
        var scale = width / body.Width;
        canvas.Save();
        canvas.Translate(edge.X - body.MidX * scale, edge.Y - body.MidY * scale);
        canvas.Scale(scale);
        painter.Draw();
        canvas.Restore();
    }
}
