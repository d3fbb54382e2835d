namespace Server.Features;

/// <summary>Counts what the player does on the beginner's card and pays for complete lines.</summary>
sealed class BingoCounter(Call call)
{
    static readonly int[] Lines =
    [
        0b111_000_000,
        0b000_111_000,
        0b000_000_111,
        0b100_100_100,
        0b010_010_010,
        0b001_001_001,
        0b001_010_100,
        0b100_010_001,
    ];

    readonly BingoCard _card = call.Player.Bingo;
    readonly bool _wasComplete = call.Player.Bingo.Cleared == BingoCard.Complete;
    readonly List<Reply> _newLines = [];
    int _newCell;

    public void Count(Condition what, long amount = 1)
    {
        var level = call.Player.Level(call.Master);
        foreach (var (index, cell) in call.Master.Bingo.Cells.Index())
        {
            if (cell.Condition != what || cell.Level > level || _card.IsCleared(index))
                continue;
            _card.Values[index] = MissionCounter.Grown(what, _card.Values[index], amount);
            if (_card.Values[index] >= cell.Goal)
                Clear(index);
        }
    }

    /// <summary>Adds the card and its news to the reply. A card that was complete before is not spoken of any more.</summary>
    public void Write()
    {
        if (_wasComplete)
            return;
        call.Reply["BEGINNER_BINGO_RESULT"] = _newLines;
        call.Reply["BEGINNER_BINGO_CLEAR"] = _newCell;
        call.Reply["BEGINNER_BINGO_LIST"] = call.Master.Bingo.Cells.Select(Cell).ToArray();
        call.Reply["PRESENT_NUM"] = call.Player.Presents.Waiting.Count;
    }

    /// <summary>The card for the home screen, which also hears that there is none any more.</summary>
    public void WriteForHome()
    {
        call.Reply["BINGO_COMPLETE"] = _wasComplete ? 1 : 0;
        Write();
    }

    void Clear(int index)
    {
        var complete = Lines.Where(IsComplete).ToList();
        _card.Clear(index);
        _newCell = index + 1;
        foreach (var line in Lines.Where(IsComplete).Except(complete).ToList())
        {
            complete.Add(line);
            Pay(line, complete.Count);
        }
    }

    void Pay(int line, int count)
    {
        var reward = call.Master.Bingo.Lines[count - 1];
        call.Player.Presents.Add(reward, PresentReason.Bingo, call.Now);
        _newLines.Add(
            new()
            {
                ["CLEAR_NUM"] = count,
                ["OBJECT_TYPE"] = (int)reward.Type,
                ["OBJECT_ID"] = reward.Id,
                ["AMOUNT"] = reward.Amount,
                ["BINGO_BIT"] = line,
                ["BINGO_ID"] = _newCell,
            }
        );
    }

    Reply Cell(BingoCell cell, int index) =>
        new()
        {
            ["BINGO_ID"] = index + 1,
            ["CLEAR"] = _card.IsCleared(index) ? 1 : 0,
            ["TEXT"] = cell.Text,
            ["NEED_LV"] = cell.Level,
        };

    bool IsComplete(int line) => (_card.Cleared & line) == line;
}
