using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>
/// <c>board COLUMN COLUMN ...</c>: a cut of the game's board, each column from its top. A small letter is a creature,
/// named after its kind below, and a large one is the same in a light, which dims those without. 1 to 3 are bombs of
/// these levels, 0 is a frozen one, and a dot is an empty cell. Bombs side by side are linked.
/// <code>
/// board wsd rRRs dRw        neighbouring columns differ by one cell, as on the board
/// </code>
/// </summary>
static class StillBoard
{
    const float Scale = 0.6f;
    const float Margin = 16;
    const float Dimming = 0.5f;
    const string Link = "content/pictures/Screens/Puzzle/Textures/ui_puzzle_link.svg";

    static readonly SKColor Light = Palette.Rgb(0xffe27a);

    static readonly Dictionary<char, string> Things = new()
    {
        ['r'] = "piece 1027", // rabbit
        ['w'] = "piece 1001", // whale
        ['s'] = "piece 1010", // sheep
        ['d'] = "piece 1020", // duck
        ['c'] = "piece 1019", // cat
        ['0'] = "sprite bomb x #4fd0ff 1 look=2",
        ['1'] = "sprite bomb x #4fd0ff 1",
        ['2'] = "sprite bomb x #ff8a1f 2",
        ['3'] = "sprite bomb x #ff4fb0 3",
    };

    public static Action<SKCanvas, float> Read(Line line, Easel easel, SKSizeI stage)
    {
        List<string> columns = [];
        while (line.HasMore)
            columns.Add(line.Word("a column"));
        if (columns.Zip(columns.Skip(1)).Any(pair => Math.Abs(pair.First.Length - pair.Second.Length) != 1))
            throw line.Wrong("neighbouring columns should differ by one cell");
        var cells = columns.SelectMany(
            (column, x) => column.Select((letter, y) => (letter, At: PlaceOf(columns, x, y)))
        );
        var things = cells.Where(cell => cell.letter != '.').Select(cell => new Thing(cell.letter, cell.At)).ToList();
        var looks = things
            .Select(thing => thing.Kind)
            .Distinct()
            .ToDictionary(kind => kind, kind => ReadLook(line, kind, easel, stage));
        var link = easel.Svg(line, Link);
        var size = new SKSize(
            columns.Count * Pieces.Cell.Width + 2 * Margin,
            columns.Max(column => column.Length) * Pieces.Cell.Height + 2 * Margin
        );
        var box = SKRect.Create(
            -size.Width / 2 * Scale,
            -size.Height / 2 * Scale,
            size.Width * Scale,
            size.Height * Scale
        );
        var draw = Recipes.Record(line, canvas => canvas.DrawPane(box, opening =>
            {
                canvas.DrawWell(opening);
                Draw(canvas, things.Where(thing => !thing.IsLit), looks);
                if (things.Exists(thing => thing.IsLit))
                    canvas.DrawRound(opening, Drawing.Fill(Pane.Well.Fade(Dimming)));
                DrawLights(canvas, things.Where(thing => thing.IsLit));
                DrawLinks(canvas, [.. things.Where(thing => thing.IsBomb)], link);
                Draw(canvas, things.Where(thing => thing.IsLit || thing.IsBomb), looks);
            }));
        return (canvas, _) => draw(canvas);
    }

    static SKPoint PlaceOf(List<string> columns, int x, int y) =>
        new(
            (x - (columns.Count - 1) / 2f) * Pieces.Cell.Width * Scale,
            (y - (columns[x].Length - 1) / 2f) * Pieces.Cell.Height * Scale
        );

    static Actor ReadLook(Line line, char kind, Easel easel, SKSizeI stage)
    {
        var look = line.Inner(
            line.Choose("thing on the board", $"{kind}", Things.ToDictionary(t => $"{t.Key}", t => t.Value))
        );
        return Scene.ReadActor(look, look.Word("what it is"), easel, stage);
    }

    static void Draw(SKCanvas canvas, IEnumerable<Thing> things, Dictionary<char, Actor> looks)
    {
        foreach (var thing in things)
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(thing.At);
            canvas.Scale(Scale);
            looks[thing.Kind].Perform(canvas, 0, 0);
        }
    }

    static void DrawLights(SKCanvas canvas, IEnumerable<Thing> things)
    {
        using var glow = Drawing.Fill(Light).Blurred(7);
        foreach (var thing in things)
            canvas.DrawCircle(thing.At, 62 * Scale, glow);
    }

    static void DrawLinks(SKCanvas canvas, List<Thing> bombs, SKPicture link)
    {
        var reach = Pieces.Cell.Height * Scale * 1.2f;
        foreach (var (index, bomb) in bombs.Index())
        foreach (var next in bombs.Skip(index + 1).Where(next => SKPoint.Distance(bomb.At, next.At) < reach))
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            var way = next.At - bomb.At;
            canvas.Translate((bomb.At.X + next.At.X) / 2, (bomb.At.Y + next.At.Y) / 2);
            canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
            canvas.Scale(Scale * 1.3f);
            canvas.DrawPicture(link, -link.CullRect.MidX, -link.CullRect.MidY);
        }
    }

    readonly record struct Thing(char Letter, SKPoint At)
    {
        public char Kind => char.ToLowerInvariant(Letter);

        public bool IsLit => char.IsUpper(Letter);

        public bool IsBomb => char.IsDigit(Letter);
    }
}
