using SkiaSharp;
using Studio.Building;
using Studio.Pictures;
using Studio.Stages;

namespace Studio.Skills;

/// <summary>
/// A small board that shows what a skill does at one level. In its file {0}, {1} and {2} stand for the level's
/// arguments. The columns a to g have four and five cells in turn, counted from the top: d3 is the middle.
/// <code>
/// put c2,d3,e2 piece 1027 first={0} glow=rose    in place of the pieces of the first {0} of these cells
/// over d3 light spark 60x60 white                 above what lies in these cells
/// call 50 rose "x2" at=150,110                    anything that a scene can show, above the board
/// figure clock "{0}びょう"                         the level's figure with its icon, below the board
/// </code>
/// </summary>
sealed class SkillBoard
{
    public static readonly SKSizeI Size = new(300, 280);

    const int Columns = 7;
    const float PieceScale = 0.41f;

    /// <summary>How much of the well's colour covers the pieces that the skill leaves alone.</summary>
    const float Dimming = 0.5f;

    static readonly SKPoint Middle = new(150, 116);
    static readonly SKRect Strip = new(7, 224, 293, 273);

    /// <summary>The characters whose pieces fill the other cells.</summary>
    static readonly int[] Bystanders = [1001, 1020, 1010, 1019];

    readonly Easel _easel;
    readonly int _gauge;
    readonly List<(SKPoint Cell, Actor Actor)> _bystanders = [];
    readonly List<(SKPoint Cell, SKColor Colour)> _glows = [];
    readonly List<(SKPoint Cell, Actor Actor)> _onCells = [];
    readonly List<Actor> _above = [];
    (SKPicture Icon, Action<SKCanvas> DrawText)? _figure;

    /// <param name="gauge">The points that fill the skill's gauge.</param>
    public SkillBoard(JobContext context, int[] arguments, int gauge)
    {
        (_easel, _gauge) = (new Easel(context), gauge);
        PlaceBystanders(context.Source);
        context.ForEachLine(context.Source, line => Read(line.Filled(arguments)));
    }

    public void Draw(SKCanvas canvas) => canvas.DrawPane(SKRect.Create(Size), well =>
        {
            canvas.DrawWell(well);
            DrawOnCells(canvas, _bystanders);
            canvas.DrawRound(well, Drawing.Fill(Pane.Well.Fade(Dimming)));
            foreach (var (cell, colour) in _glows)
                DrawGlow(canvas, cell, colour);
            DrawOnCells(canvas, _onCells);
            _above.ForEach(actor => actor.Perform(canvas, 0, 0));
            DrawStrip(canvas);
        });

    static int RowsOf(int column) => 4 + column % 2;

    static SKPoint CellAt(int column, int row) =>
        Middle
        + new SKPoint(
            (column - Columns / 2) * Pieces.Cell.Width * PieceScale,
            (row - (RowsOf(column) - 1) / 2f) * Pieces.Cell.Height * PieceScale
        );

    static SKPoint ReadCell(Line line, string name) =>
        name is [>= 'a' and <= 'g' and var column, >= '1' and var row] && row - '1' < RowsOf(column - 'a')
            ? CellAt(column - 'a', row - '1')
            : throw line.Wrong($"there is no cell \"{name}\"");

    static void DrawOnCells(SKCanvas canvas, List<(SKPoint Cell, Actor Actor)> things)
    {
        foreach (var (cell, actor) in things)
        {
            canvas.Save();
            canvas.Translate(cell);
            canvas.Scale(PieceScale);
            actor.Perform(canvas, 0, 0);
            canvas.Restore();
        }
    }

    static void DrawGlow(SKCanvas canvas, SKPoint cell, SKColor colour)
    {
        using var glow = Drawing.Fill(colour).Blurred(5);
        canvas.DrawCircle(cell, 25, glow);
    }

    void PlaceBystanders(string source)
    {
        var pieces = Array.ConvertAll(Bystanders, id => ReadActor(new Line(source, 0, $"piece {id}")));
        for (var column = 0; column < Columns; column++)
        for (var row = 0; row < RowsOf(column); row++)
            _bystanders.Add((CellAt(column, row), pieces[(column * column / 2 + column + row) % pieces.Length]));
    }

    void Read(Line line)
    {
        switch (line.Take("put", "over", "figure"))
        {
            case "figure":
                ReadFigure(line);
                break;
            case { } kind:
                ReadCells(line, replacesPieces: kind == "put");
                break;
            default:
                _above.Add(ReadActor(line));
                break;
        }
        line.End();
    }

    Actor ReadActor(Line line) => Scene.ReadActor(line, line.Word("what it is"), _easel, Size);

    void ReadCells(Line line, bool replacesPieces)
    {
        var cells = Array.ConvertAll(line.Word("the cells").Split(','), name => ReadCell(line, name));
        var count = (int)line.Setting("first", cells.Length);
        if (count > cells.Length)
            throw line.Wrong($"{count} cells are needed");
        var glow = line.Setting("glow");
        var actor = ReadActor(line);
        foreach (var cell in cells[..count])
        {
            _onCells.Add((cell, actor));
            if (glow != "")
                _glows.Add((cell, line.Colour(glow)));
            if (replacesPieces)
                _bystanders.RemoveAll(bystander => bystander.Cell == cell);
        }
    }

    void ReadFigure(Line line)
    {
        var icon = _easel.Icon(line, line.Word("the icon"));
        var text = line.Word("the text");
        var room = new SKRect(Strip.Left + 54, Strip.Top, Strip.Right - 92, Strip.Bottom);
        _figure = (
            icon,
            Recipes.Record(line, canvas => canvas.DrawCaption(text, room, 30, SKColors.White, Candy.Of(Pane.Rim).Ink))
        );
    }

    /// <summary>The level's figure, and beside it how soon the skill is ready: some levels differ in nothing else.</summary>
    void DrawStrip(SKCanvas canvas)
    {
        canvas.DrawRound(Strip, 0, Drawing.Fill(Drawing.Downwards(Strip, SKColors.White, Palette.Rgb(0xffe9d2))));
        if (_figure is var (icon, drawText))
        {
            IconPainter.Draw(canvas, icon, SKRect.Create(Strip.Left + 10, Strip.Top + 3, 42, 42), Palette.Ink);
            drawText(canvas);
        }
        var lilac = Candy.Of(Palette.Rgb(0xb79cf2));
        var tag = new SKRect(Strip.Right - 84, Strip.Top, Strip.Right, Strip.Bottom);
        canvas.DrawRound(tag, 0, Drawing.Fill(Drawing.Downwards(tag, lilac.Body, lilac.Deep)));
        canvas.DrawCaption($"ゲージ\n{_gauge}", tag, 20, SKColors.White, lilac.Ink);
    }
}
