using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>The pictures of a character: two of its head, the others of the whole figure.</summary>
static class Portraits
{
    const float Margin = 0.03f;
    const int PlayerSize = 128;

    /// <summary>Pixels a unit of the figure has on the board, where a head fills its cell.</summary>
    const float PieceScale = 107;

    /// <summary>How far below the cell's middle a head's middle is, in pixels: more grows on top of it than below.</summary>
    const float PieceDrop = 7;

    /// <summary>
    /// The width of the light rim that parts a piece from the board and from its neighbours, in pixels. The board is dark,
    /// so the darkest pieces need the widest and whitest.
    /// </summary>
    const float PieceRim = 2.4f;
    const float DarkPieceRim = 3.6f;

    /// <summary>A piece with this contrast to white is dark. With half of it, it is still light.</summary>
    const float DarkContrast = 8;

    /// <summary>How far the eyes of a piece's neighbours reach into its picture from each side, in pixels.</summary>
    const float NeighboursFace = 4;

    /// <summary>How far a peeking head rises above its middle, in units, so that its eyes are seen whole.</summary>
    const float PeekLift = 0.07f;

    static readonly SKColor PlayerSky = SKColor.Parse("#e4f5ff");
    static readonly SKColor PlayerGround = SKColor.Parse("#fff3dc");

    public static IReadOnlyList<Sprite> Of(CharacterDesign design) =>
        [
            new Sprite("ui_charaicon_home", 128, 128, canvas =>
                DrawWithin(canvas, design, 128, headOnly: true, 0.036f)
            ),
            OfStandingFigure(design, "ui_charaicon_large", 480),
            OfFigure(design, "ui_charaicon_middle", 200, line: 0.03f),
            OfPiece(design),
            OfStandingFigure(design, "ui_charaicon_small", 170),
        ];

    public static Sprite OfFigure(CharacterDesign design, string name, int size, float line) =>
        new(name, size, size, canvas => DrawWithin(canvas, design, size, headOnly: false, line));

    public static Sprite OfPiece(CharacterDesign design) =>
        new("ui_charaicon_puzzle", Pieces.Side, Pieces.Side, canvas => DrawPiece(canvas, design));

    static Sprite OfStandingFigure(CharacterDesign design, string name, int size) =>
        new(name, size, size, canvas => DrawWithin(canvas, design, size, headOnly: false, 0.023f, stands: true));

    /// <summary>A head before a soft ground: the game cuts such pictures to its own shapes.</summary>
    public static Sprite OfPlayer(CharacterDesign design) => new("player", PlayerSize, PlayerSize, canvas =>
        {
            var box = SKRect.Create(PlayerSize, PlayerSize);
            using var ground = Drawing.Fill(Drawing.Downwards(box, PlayerSky, PlayerGround));
            canvas.DrawRect(box, ground);
            canvas.Translate(PlayerSize * 0.06f, PlayerSize * 0.06f);
            DrawWithin(canvas, design, PlayerSize * 0.88f, headOnly: true, 0.036f);
        });

    /// <summary>As large as fits, in the middle.</summary>
    /// <param name="stands">On the lower edge instead, so that a wide figure doesn't hover above its stage.</param>
    static void DrawWithin(
        SKCanvas canvas,
        CharacterDesign design,
        float size,
        bool headOnly,
        float line,
        bool stands = false
    )
    {
        var painter = new CharacterPainter(canvas, design) { Line = line, HeadOnly = headOnly };
        var room = painter.Measure();
        var scale = size * (1 - 2 * Margin) / Math.Max(room.Width, room.Height);
        var down = stands ? size * (1 - Margin) - room.Bottom * scale : size / 2 - room.MidY * scale;
        canvas.Translate(size / 2 - room.MidX * scale, down);
        canvas.Scale(scale);
        painter.Draw();
    }

    /// <summary>On the board all heads have one scale, and what grows on them is as large as the picture has room for.</summary>
    static void DrawPiece(SKCanvas canvas, CharacterDesign design)
    {
        var darkness = Math.Clamp(2 * design.Main.ContrastTo(SKColors.White) / DarkContrast - 1, 0, 1);
        var rim = float.Lerp(PieceRim, DarkPieceRim, darkness);
        var room = SKRect.Create(Pieces.Side, Pieces.Side);
        room.Inflate(-rim - NeighboursFace, -rim);
        var body = PiecePainter(1).MeasureBody();
        var toPiece = SKMatrix.CreateScaleTranslation(
            PieceScale,
            PieceScale,
            room.MidX - body.MidX * PieceScale,
            room.MidY + PieceDrop - body.MidY * PieceScale
        );
        var painter = Enumerable
            .Range(0, 10)
            .Select(step => PiecePainter(1 - step * 0.05f))
            .FirstOrDefault(painter => room.Contains(toPiece.MapRect(painter.Measure())))
            ?? throw design.Wrong("has a head too large for the board");
        canvas.Concat(toPiece);
        painter.DrawSilhouette(design.Main.Lighter(float.Lerp(0.72f, 0.95f, darkness)), rim / PieceScale);
        painter.Draw();

        CharacterPainter PiecePainter(float growth) =>
            new(canvas, design)
            {
                Line = 0.029f,
                HeadOnly = true,
                Growth = growth,
            };
    }

    /// <summary>A head that looks over an edge whose middle is at this point; delighted, if asked to be.</summary>
    public static void DrawPeeking(SKCanvas canvas, CharacterDesign design, SKPoint edge, float width, bool delighted)
    {
        var painter = new CharacterPainter(canvas, design)
        {
            Line = 0.032f,
            HeadOnly = true,
            Growth = 0.8f,
            Expression = delighted ? Expression.Laugh : Expression.Default,
        };
        var body = painter.MeasureBody();
        var scale = width / body.Width;
        canvas.Save();
        canvas.Translate(edge.X - body.MidX * scale, edge.Y - (body.MidY + PeekLift) * scale);
        canvas.Scale(scale);
        painter.Draw();
        canvas.Restore();
    }
}
