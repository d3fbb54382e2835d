/*
 * Carries out the script commands that act on pieces, on the skill and on the draw. Words of a
 * line are read by their position, with defaults for some that are absent. RaiseOnPieces does the
 * most: ReadTargets picks the cells, ReadOptions the filter, and Reach links pieces into the chain
 * of this script's piece before they get the event. Commands with an outcome leave it in
 * _variables, while Charge reports a taken cell through _mustRetry.
 */
namespace Lumo;

// The commands that change the board.
public sealed partial class PieceScript
{
    const int FirstOptionWord = 5;

    /// <summary>The options of a SET line.</summary>
    public static (bool AsLink, bool OnlyBomb, bool OnlyFree) ReadOptions(CommandLine line)
    {
        var (asLink, onlyBomb, onlyFree) = (false, false, false);
        // Options may come in any order and repeat, but onlyBomb and onlyFree shut each other out:
        // the second of them matches no arm of its own and throws.
        for (var word = FirstOptionWord; word <= line.Count; word++)
        {
            _ = line.Args[word] switch
            {
                "asLink" => asLink = true,
                "onlyBomb" when !onlyFree => onlyBomb = true,
                "onlyFree" when !onlyBomb => onlyFree = true,
                var other => throw WrongWord(other),
            };
        }
        return (asLink, onlyBomb, onlyFree);
    }

    /// <summary>The cells that a SET line aims at.</summary>
    public List<PiecePlaceKey> ReadTargets(CommandLine line, PiecePlaceKey cell)
    {
        if (line.Optional(2) is not { } targets)
            return [cell];
        var numbers = line.Optional(3) is { } kinds ? Text2NumberList(kinds, []) : null;
        var places = line.Optional(4) is { } area ? Text2PlaceKeyList(area, cell, null, null) : null;
        return Text2PlaceKeyList(targets, cell, numbers, places) ?? throw WrongWord(targets);
    }

    void RaiseOnPieces(CommandLine line, PiecePlaceKey cell)
    {
        if (EventNamed(line.Args[1]) is not ({ } ev and not Event.WAIT))
            throw new ScriptException("イベント名が正しくありません。");
        // Targets and options are read before the loop, so a wrong word throws before any piece
        // has been touched.
        var targets = ReadTargets(line, cell);
        var (asLink, onlyBomb, onlyFree) = ReadOptions(line);
        var reachesOutside = line.Optional(2)?.Contains("OUTSIDE", StringComparison.Ordinal) ?? false;

        var count = 0;
        foreach (var target in targets)
        {
            var piece = reachesOutside ? Play.FindCreatePiece(target) : Play.FindPiece(target);
            // Reach comes last because it breaks shields and joins chains, which must not happen
            // to a piece that the filter turns away.
            if (piece is null || (piece.IsBomb ? onlyFree : onlyBomb) || asLink && !Reach(piece))
                continue;
            piece.Script.SetEvent(ev, this);
            count++;
        }
        _variables.SetResult(count);
    }

    /// <summary>A blast reaches a piece, which joins the chain if it can. False if the piece is spared the event.</summary>
    bool Reach(PieceController piece)
    {
        if (piece.CanLink)
        {
            piece.CancelShield();
            // Taken from the cell, so a sliding piece is linked at the place it is heading for.
            var place = Play.PlaceKey2Pos(piece.Status.LastPlaceKey);
            return piece.Status.ScoreLink.SetLink(Controller.Status.ScoreLink, place, piece.IsBomb);
        }
        // A piece that can't link and has no shield still gets the event, but stays outside the
        // chain.
        if (!piece.IsShield)
            return true;
        // The shield takes the blow: it is gone afterwards, and the event is neither raised on the
        // piece nor counted.
        piece.CancelShield();
        Effects.InvokeEffect(piece.Place.Position, "ShieldBreak");
        Play.Guide.Reset();
        return false;
    }

    void StartUnion(CommandLine line, PiecePlaceKey cell)
    {
        var numbers = Text2NumberList(line.Optional(1), [Controller.Profile.Number]);
        var type = line.Optional(2) switch
        {
            null or "AUTO" or "TREE" => PuzzleManager.UnionType.TREE,
            "LINE" => PuzzleManager.UnionType.LINE,
            "ONE" => PuzzleManager.UnionType.ONE,
            _ => throw new ScriptException(ValueError),
        };
        _variables.SetResult(Play.UnionPiece(cell, numbers, type, Flag(line, 3, absent: true)));
    }

    void StartSpark(CommandLine line, PiecePlaceKey cell) =>
        _variables.SetResult(Play.SparkPiece(cell, Flag(line, 1, absent: true)) ? 1 : 0);

    void OpenSkill(CommandLine line)
    {
        // Read before the skill opens, so a failure here leaves the skill as it was.
        var endsPause = Flag(line, 2, absent: false, CountError);
        Play.ActiveSkill.OpenActiveSkill(Float(line, 1));
        if (endsPause)
            Play.IsSkillPause = false;
    }

    void ChangeToItem(CommandLine line, PiecePlaceKey cell) => Play.ChangeExtraItem(cell, Int(line, 1));

    void ChangeLots(CommandLine line) => Play.ChangeDrawLotsRatio(Int(line, 1), Int(line, 2, absent: -1));

    void StartDestroy(CommandLine line, PiecePlaceKey cell) => Play.SetDestroyMap(cell, Float(line, 1));

    /// <summary>Drops a piece into a column, as soon as there is room for it.</summary>
    void Charge(CommandLine line)
    {
        var (number, area) = (Int(line, 1), PiecePlaceKey.CREATE_AREA);
        var x = area.Left - 1 + Int(line, 2);
        // Cells of a column lie two apart, and odd columns are shifted by one. With Left at 0,
        // column 4 is x = 3, and a third word of 2 gives Top - 1 - 4 = Top - 5.
        var cell = new PiecePlaceKey(x, area.Top - (x & 1) - 2 * Int(line, 3));
        if (!PiecePlaceKey.CheckCreate(cell))
            throw WrongWord(cell);
        // Written anew on each run, so it clears once the cell is free.
        _mustRetry = Play.FindCreatePiece(cell) is not null;
        if (_mustRetry)
            return;
        // Kinds come before items; a number that neither knows creates nothing and raises no
        // error.
        var kind = Kinds.Dict.GetValueOrDefault(number) ?? Kinds.ExtraItemList.Find(item => item.Number == number);
        if (kind is not null)
            Play.CreatePiece(cell, kind);
    }
}
