/*
 * Turns the words of a script into cells and kinds. A path is a string of direction digits walked
 * from a start cell; heights count in halves, so a step up is (0, 2) and a slanting one (1, 1).
 * Text2PlaceKeyList splits its list outside brackets and reads an element as a path, a random
 * draw, or a ball or area. The last two become path lists again and go through the same method
 * from a shifted start. Text2NumberList does the like for kinds, checked against those of the
 * play.
 */
using System.Globalization;

namespace Lumo;

// How scripts name cells and kinds.
public sealed partial class PieceScript
{
    const string EveryKind = "-1";

    /// <summary>
    /// The 0 is no direction, so it stands for the start cell itself. Each larger ball adds a ring:
    /// 7, 19 and 37 cells.
    /// </summary>
    const string Ball1 = "0,1,2,3,4,5,6";
    const string Ball2 = Ball1 + ",11,12,22,23,33,34,44,45,55,56,66,61";
    const string Ball3 = Ball2 + ",111,112,122,222,223,233,333,334,344,444,445,455,555,556,566,666,661,611";
    /// <summary>
    /// Covers columns -3 to 3 around the start: one cell in the even columns and two in the odd
    /// ones, 11 in all.
    /// </summary>
    const string Row = "0,2,23,232,3,323,6,65,656,5,565";
    /// <summary>
    /// Begins with a comma because it is appended to Row. It adds one cell to each of the seven
    /// columns.
    /// </summary>
    const string RowAbove = ",1,12,123,1232,16,165,1656";
    const string RowBelow = ",4,43,432,4323,45,456,4565";
    /// <summary>
    /// Three neighbouring columns, with 7 cells in the middle one and 8 in each of the others.
    /// </summary>
    const string Columns = "0,1,11,111,4,44,444,6,61,611,6111,5,54,544,5444,2,21,211,2111,3,34,344,3444";

    static readonly string[] Balls = [Ball1, Ball2, Ball3];

    /// <summary>The steps of the digits 1 to 6, clockwise from up.</summary>
    internal static readonly PiecePlaceKey[] Directions =
    [
        new(0, 2),
        new(1, 1),
        new(1, -1),
        new(0, -2),
        new(-1, -1),
        new(-1, 1),
    ];

    /// <summary>The fixed areas: their paths, and how far from the own cell these begin.</summary>
    static readonly Dictionary<string, (string Paths, PiecePlaceKey Offset)> Areas = new()
    {
        ["TOP()"] = (Row + RowAbove, new(0, 4)),
        ["MIDDLE()"] = (Row + RowAbove + RowBelow, new(0, 0)),
        ["BOTTOM()"] = (Row + RowBelow, new(0, -4)),
        ["LEFT()"] = (Columns, new(-2, 0)),
        ["CENTER()"] = (Columns, new(0, 0)),
        ["RIGHT()"] = (Columns, new(2, 0)),
    };

    static readonly Dictionary<string, PuzzleManager.TargetPieceType> Draws =
        Enum.GetValues<PuzzleManager.TargetPieceType>().ToDictionary(static type => $"{type}");

    static PuzzleDataAdapter.PieceData Kinds => Play.DataAdapter.Piece;

    /// <summary>The cell at the end of a path of direction digits. Other characters are skipped.</summary>
    public static PiecePlaceKey Text2PlaceKey(string path, PiecePlaceKey start)
    {
        foreach (var digit in path)
        {
            // From (0, 0), "12" goes to (0, 2) and then to (1, 3).
            if (digit is >= '1' and <= '6')
                start += Directions[digit - '1'];
        }
        return start;
    }

    /// <summary>The words between the brackets of "name(…)"; none if the element is no call of that name.</summary>
    public static string[]? GetMethodOptions(string element, string name)
    {
        if (!element.StartsWith(name + "(", StringComparison.Ordinal))
            return null;
        // In "BALL(0,2)" start is 5 and end is 8, which gives "0" and "2". Empty brackets make end
        // equal to start and a missing bracket makes it -1, so both throw.
        var (start, end) = (name.Length + 1, element.IndexOf(')'));
        return end > start
            ? element[start..end].Split(SEP_CSV)
            : throw new ScriptException(name + "()のパラメータ数が正しくありません。");
    }

    /// <summary>
    /// The cells of a comma list of paths, draws, balls and areas; none for -1. A cell may come twice, or lie off the board.
    /// </summary>
    public List<PiecePlaceKey>? Text2PlaceKeyList(
        string list,
        PiecePlaceKey own,
        List<int>? numberFilter,
        List<PiecePlaceKey>? placeFilter
    )
    {
        var cells = new List<PiecePlaceKey>();
        foreach (var element in SplitOutsideBrackets(list))
        {
            // The number serves to tell paths from names; the digits themselves are walked as
            // text. A path too long for an int is taken for a name and refused.
            if (!int.TryParse(element, NumberStyles.Integer, CultureInfo.InvariantCulture, out var path))
                cells.AddRange(ReadCall(element));
            else if (path == -1)
                return null;
            else if (path < 0)
                throw WrongWord(path);
            else if (Text2PlaceKey(element, own) is var cell && (placeFilter?.Contains(cell) ?? true))
                cells.Add(cell);
        }
        return cells;

        List<PiecePlaceKey> ReadCall(string element)
        {
            var name = element.Split('(')[0];
            // The number filter acts on draws alone, while the place filter holds for paths too.
            if (Draws.TryGetValue(name, out var type) && GetMethodOptions(element, name) is { } options)
            {
                var count = options is [var word]
                    ? _variables.ConvertVariableAsInt(word)
                    : throw WrongWord(name + "()");
                return Play.DrawLotsPieceList(type, count, numberFilter, placeFilter);
            }
            var (paths, offset) = ReadPattern(element, list);
            // The result can't be null, as the fixed path lists contain no -1.
            return Text2PlaceKeyList(paths, own + offset, numberFilter, placeFilter)!;
        }
    }

    /// <summary>The kinds of a comma list that this play has, then the defaults. 0 is the own kind, -1 alone all that fall.</summary>
    public List<int> Text2NumberList(string? list, ReadOnlySpan<int> defaults)
    {
        if (list == EveryKind)
            return [.. Kinds.LotsList.Select(static kind => kind.Number)];

        var numbers = new List<int>();
        foreach (var element in list?.Split(SEP_CSV) ?? [])
        {
            var number = ReadInteger(element);
            // The own kind is added without checking that the play has it.
            if (number == PieceProfile.NUMBER_SELF)
                numbers.Add(Controller.Profile.Number);
            else if (Kinds.ContainsLotsNumber(number) || Kinds.ContainsExtraNumber(number))
                numbers.Add(number);
            else if (number == PieceProfile.NUMBER_ALL)
                throw new ScriptException("複数指定時に-1は指定できません。");
        }
        foreach (var number in defaults)
        {
            // Defaults are added once, and must be kinds that fall. If 3 and 5 do, the list "3,3"
            // with defaults 3 and 5 gives 3, 3, 5.
            if (!numbers.Contains(number) && Kinds.ContainsLotsNumber(number))
                numbers.Add(number);
        }
        return numbers;
    }

    (string Paths, PiecePlaceKey Offset) ReadPattern(string element, string list)
    {
        if (GetMethodOptions(element, "BALL") is not { } options)
            return Areas.TryGetValue(element, out var area) ? area : throw WrongWord(element);
        if (options is not [var centre, var sizeWord])
            throw WrongWord("BALL()");
        // Sizes run from 1 to 3. ElementAtOrDefault gives null for an index outside the array,
        // even a negative one, so size 0 ends in the exception as well.
        var paths = Balls.ElementAtOrDefault(_variables.ConvertVariableAsInt(sizeWord) - 1)
            ?? throw new ScriptException("指定されたサイズは使用できません。:" + list);
        // Walked from zero, the centre is an offset, which the caller adds to the own cell.
        // BALL(1,2) is 19 cells around the one above.
        return (paths, Text2PlaceKey(centre, PiecePlaceKey.ZERO));
    }

    static IEnumerable<string> SplitOutsideBrackets(string list)
    {
        var (start, isInside) = (0, false);
        for (var i = 0; i < list.Length; i++)
        {
            // True from an opening bracket up to its closing one, so "1,BALL(2,1),3" gives three
            // elements. Brackets don't nest: the first closing one ends the call.
            isInside = list[i] == '(' || isInside && list[i] != ')';
            if (list[i] != SEP_CSV || isInside)
                continue;
            yield return list[start..i];
            start = i + 1;
        }
        // The rest after the last comma has no separator behind it to trigger the yield above.
        yield return list[start..];
    }
}
