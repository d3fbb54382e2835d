using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>Pictures by which to judge the characters: all of them at once, and some of them on a board.</summary>
public static class LineupPictures
{
    const int InRow = 8;
    const int CardWidth = 240;
    const int CardHeight = 400;
    const int BoardSide = 7;
    const int BoardMargin = 24;

    /// <summary>The pictures of all characters from these sides, in degrees.</summary>
    static readonly float[] Turns = [0, 60, 120, 180];
    const int TurnSize = 132;
    const int TurnsInRow = 4;

    /// <summary>The middle tone of the board's ground, content/drawings/board-well.svg.</summary>
    static readonly SKColor Board = Palette.Rgb(0x4b3670);

    /// <summary>Each character's portrait above its piece, in both sights, with its number and prevailing colour.</summary>
    public static void WriteCast(Lineup lineup, string file)
    {
        using var bitmap = new SKBitmap(InRow * CardWidth, (lineup.Pieces.Count + InRow - 1) / InRow * CardHeight);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Cream);
        foreach (var (index, piece) in lineup.Pieces.Index())
        {
            canvas.ResetMatrix();
            canvas.Translate(index % InRow * CardWidth, index / InRow * CardHeight);
            DrawCard(canvas, piece);
        }
        File.WriteAllBytes(file, bitmap.ToPng());
    }

    /// <summary>Each character from the front round to its back, as it is seen in the room.</summary>
    public static void WriteTurns(Lineup lineup, string file)
    {
        var rows = (lineup.Pieces.Count + TurnsInRow - 1) / TurnsInRow;
        using var bitmap = new SKBitmap(TurnsInRow * Turns.Length * TurnSize, rows * TurnSize);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Cream);
        foreach (var (index, piece) in lineup.Pieces.Index())
        {
            foreach (var (number, yaw) in Turns.Index())
            {
                canvas.ResetMatrix();
                var column = index % TurnsInRow * Turns.Length + number;
                canvas.Translate((column + 0.5f) * TurnSize, (index / TurnsInRow + 0.85f) * TurnSize);
                canvas.Scale(TurnSize / 1.55f);
                new CharacterPainter(canvas, piece.Design) { Yaw = yaw }.Draw();
            }
        }
        File.WriteAllBytes(file, bitmap.ToPng());
    }

    /// <summary>A full board of these kinds, once in each sight.</summary>
    public static void WriteBoard(IReadOnlyList<PieceLook> kinds, string file)
    {
        var size = new SKSizeI(
            (int)(BoardSide * Pieces.Cell.Width) + 2 * BoardMargin,
            (int)((BoardSide + 0.5f) * Pieces.Cell.Height) + 2 * BoardMargin
        );
        using var bitmap = new SKBitmap(size.Width * Sight.All.Count, size.Height);
        using var canvas = new SKCanvas(bitmap);
        foreach (var sight in Sight.All)
        {
            using var ground = Drawing.Fill(sight.See(Board));
            canvas.DrawRect(SKRect.Create(size), ground);
            DrawBoard(canvas, kinds, sight);
            canvas.Translate(size.Width, 0);
        }
        File.WriteAllBytes(file, bitmap.ToPng());
    }

    static void DrawCard(SKCanvas canvas, PieceLook piece)
    {
        using var portrait = Portraits.OfFigure(piece.Design, "", CardWidth, line: 0.027f).ToBitmap();
        canvas.DrawBitmap(portrait, 0, 0, SKSamplingOptions.Default);
        using var ground = Drawing.Fill(Board);
        canvas.DrawRect(0, CardWidth, CardWidth, CardHeight - CardWidth, ground);
        foreach (var (index, sight) in Sight.All.Index())
            DrawPiece(canvas, piece, sight, new SKPoint(CardWidth * (index + 0.5f) / 2, CardWidth + Pieces.Side / 2));
        using var font = Fonts.Heavy(15);
        using var white = Drawing.Fill(SKColors.White);
        var text = $"{piece.Design.Id}  #{(uint)piece.Colour & 0xffffff:x6}";
        canvas.DrawText(text, CardWidth / 2f, CardHeight - 6, SKTextAlign.Center, font, white);
    }

    /// <summary>Pieces lie kind upon kind, as in a play, so ears are seen both before and behind their neighbours.</summary>
    static void DrawBoard(SKCanvas canvas, IReadOnlyList<PieceLook> kinds, Sight sight)
    {
        var random = new Random(1);
        var cells = Enumerable.Range(0, BoardSide * BoardSide).Select(cell => (cell, Kind: random.Next(kinds.Count)));
        foreach (var (cell, kind) in cells.OrderBy(cell => cell.Kind))
        {
            var (row, column) = Math.DivRem(cell, BoardSide);
            var x = (column + 0.5f) * Pieces.Cell.Width;
            var y = (row + 0.5f + column % 2 * 0.5f) * Pieces.Cell.Height;
            DrawPiece(canvas, kinds[kind], sight, new SKPoint(x + BoardMargin, y + BoardMargin));
        }
    }

    static void DrawPiece(SKCanvas canvas, PieceLook piece, Sight sight, SKPoint middle)
    {
        using var seen = new SKBitmap(Pieces.Side, Pieces.Side) { Pixels = [.. piece.Pixels.Select(sight.See)] };
        canvas.DrawBitmap(
            seen,
            (int)middle.X - Pieces.Side / 2,
            (int)middle.Y - Pieces.Side / 2,
            SKSamplingOptions.Default
        );
    }
}
