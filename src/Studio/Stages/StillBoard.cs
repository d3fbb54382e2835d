using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>
/// <c>board COLUMN COLUMN ...</c>: a cut of the game's board, each column from its top. A small letter is a creature, as
/// listed below, and a large one is the same in a light, which dims those without. 1 to 3 are bombs of these levels, 0 is
/// a frozen one, and a dot is an empty cell. Bombs side by side are linked.
/// <code>
/// board wsd rRRs dRw        neighbouring columns differ by one cell, as on the board
/// </code>
/// </summary>
sealed class StillBoard
{
    /// <summary>How many pixels a piece's pixel takes here. All other measures are in a piece's pixels.</summary>
    const float Scale = 0.6f;

    const float Margin = 16;
    const float GlowRadius = 62;
    const float LinkScale = 1.3f;
    const float Dimming = 0.5f;
    const string Link = "content/pictures/Screens/Puzzle/Textures/ui_puzzle_link.svg";

    static readonly SKColor Light = Palette.Rgb(0xffe27a);

    static readonly Dictionary<string, string> Looks = new()
    {
        ["r"] = "piece 1027", // rabbit
        ["w"] = "piece 1001", // whale
        ["s"] = "piece 1010", // sheep
        ["d"] = "piece 1020", // duck
        ["c"] = "piece 1019", // cat
        ["0"] = "sprite bomb x #4fd0ff 1 look=2",
        ["1"] = "sprite bomb x #4fd0ff 1",
        ["2"] = "sprite bomb x #ff8a1f 2",
        ["3"] = "sprite bomb x #ff4fb0 3",
    };

    readonly SKRect _box;
    readonly List<Thing> _things = [];
    readonly Dictionary<string, Actor> _looks = [];
    readonly SKPicture _link;

    StillBoard(Line line, Easel easel, SKSizeI stage)
    {
        var columns = ReadColumns(line);
        var (width, height) = (columns.Count / 2f, columns.Max(column => column.Length) / 2f);
        _box = SKRect.Inflate(SKRect.Empty, width * Pieces.Cell.Width + Margin, height * Pieces.Cell.Height + Margin);
        foreach (var (x, column) in columns.Index())
        foreach (var (y, letter) in column.Index())
            if (letter != '.')
                _things.Add(new Thing(letter, PlaceOf(x - (columns.Count - 1) / 2f, y - (column.Length - 1) / 2f)));
        foreach (var kind in _things.Select(thing => thing.Kind).Distinct())
        {
            var look = line.Inner(line.Choose("thing on a board", kind, Looks));
            _looks.Add(kind, Scene.ReadActor(look, look.Word("what it is"), easel, stage));
        }
        _link = easel.Svg(line, Link);
    }

    public static Action<SKCanvas, float> Read(Line line, Easel easel, SKSizeI stage)
    {
        var draw = Recipes.Record(line, new StillBoard(line, easel, stage).Draw);
        return (canvas, _) => draw(canvas);
    }

    static List<string> ReadColumns(Line line)
    {
        List<string> columns = [line.Word("a column")];
        while (line.HasMore)
        {
            columns.Add(line.Word("a column"));
            if (Math.Abs(columns[^1].Length - columns[^2].Length) != 1)
                throw line.Wrong("neighbouring columns should differ by one cell");
        }
        return columns;
    }

    static SKPoint PlaceOf(float column, float row) => new(column * Pieces.Cell.Width, row * Pieces.Cell.Height);

    void Draw(SKCanvas canvas)
    {
        var frame = new SKRect(_box.Left * Scale, _box.Top * Scale, _box.Right * Scale, _box.Bottom * Scale);
        canvas.DrawPane(frame, opening =>
        {
            canvas.DrawWell(opening);
            canvas.Scale(Scale);
            DrawThings(canvas, _things.Where(thing => thing is { IsLit: false, IsBomb: false }));
            if (_things.Exists(thing => thing.IsLit))
                canvas.DrawRound(_box, 0, Drawing.Fill(Pane.Well.Fade(Dimming)));
            DrawLights(canvas);
            DrawLinks(canvas, _things.FindAll(thing => thing.IsBomb));
            DrawThings(canvas, _things.Where(thing => thing.IsLit || thing.IsBomb));
        });
    }

    void DrawThings(SKCanvas canvas, IEnumerable<Thing> things)
    {
        foreach (var thing in things)
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(thing.At);
            _looks[thing.Kind].Perform(canvas, 0, 0);
        }
    }

    void DrawLights(SKCanvas canvas)
    {
        using var glow = Drawing.Fill(Light).Blurred(12);
        foreach (var thing in _things.Where(thing => thing.IsLit))
            canvas.DrawCircle(thing.At, GlowRadius, glow);
    }

    void DrawLinks(SKCanvas canvas, List<Thing> bombs)
    {
        var reach = Pieces.Cell.Height * 1.2f;
        foreach (var (index, bomb) in bombs.Index())
        foreach (var next in bombs.Skip(index + 1).Where(next => SKPoint.Distance(bomb.At, next.At) < reach))
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            var way = next.At - bomb.At;
            canvas.Translate((bomb.At.X + next.At.X) / 2, (bomb.At.Y + next.At.Y) / 2);
            canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
            canvas.Scale(LinkScale);
            canvas.DrawPicture(_link, -_link.CullRect.MidX, -_link.CullRect.MidY);
        }
    }

    readonly record struct Thing(char Letter, SKPoint At)
    {
        public string Kind => $"{char.ToLowerInvariant(Letter)}";

        public bool IsLit => char.IsUpper(Letter);

        public bool IsBomb => char.IsDigit(Letter);
    }
}
