namespace Server.Features;

/// <summary>
/// Counts what the player does for the beginner's card and pays for complete lines. A command that reports something
/// which is on the card gets the card and its news in its reply, until the card is complete.
/// </summary>
sealed class BingoCounter(Call call) : ICounter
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
    readonly List<Reply> _newLines = [];
    int _newCell;
    bool _hasCounted;

    public void Count(Condition what, long amount)
    {
        if (_card.IsComplete())
            return;
        var level = call.Player.Level(call.Master);
        foreach (var (index, cell) in call.Master.Bingo.Cells.Index().Where(cell => cell.Item.Condition == what))
        {
            _hasCounted = true;
            if (cell.Level > level || _card.IsCleared(index))
                continue;
            _card.Values[index] = what.Advance(_card.Values[index], amount);
            if (_card.Values[index] >= cell.Goal)
                Clear(index);
        }
    }

    public void Finish()
    {
        if (_hasCounted)
            BingoShare.AddCard(call, _newCell, _newLines);
    }

    void Clear(int index)
    {
        var complete = Lines.Where(_card.HasLine).ToList();
        _card.Clear(index);
        _newCell = index + 1;
        foreach (var line in Lines.Where(_card.HasLine).Except(complete).ToList())
        {
            complete.Add(line);
            Pay(line, complete.Count);
        }
    }

    void Pay(int line, int count)
    {
        var reward = call.Master.Bingo.Lines[count - 1];
        call.Player.Presents.Add(reward, PresentReason.Bingo, call.Now);
        var row = reward.AsReply();
        row["CLEAR_NUM"] = count;
        row["BINGO_BIT"] = line;
        row["BINGO_ID"] = _newCell;
        _newLines.Add(row);
    }
}
