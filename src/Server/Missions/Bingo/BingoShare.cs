/*
 * Writes the bingo card into replies by two routes. The home reply gets the completion flag, and
 * the card without news only while it is incomplete; BingoCounter calls AddCard itself once a
 * command has counted something on the card.
 */
namespace Server.Features;

/// <summary>The beginner's card, or that it is complete.</summary>
sealed class BingoShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        var isComplete = call.Player.Bingo.IsComplete();
        call.Reply["BINGO_COMPLETE"] = isComplete.AsFlag();
        if (!isComplete)
            AddCard(call, newCell: 0, newLines: []);
    }

    /// <param name="newCell">The cell that this command has cleared, from 1; 0 for none.</param>
    public static void AddCard(Call call, int newCell, List<Reply> newLines)
    {
        call.Reply["BEGINNER_BINGO_RESULT"] = newLines;
        call.Reply["BEGINNER_BINGO_CLEAR"] = newCell;
        call.Reply["BEGINNER_BINGO_LIST"] = call.Master.Bingo.Cells.Select(Cell).ToArray();
        call.Reply["PRESENT_NUM"] = call.Player.Presents.Waiting.Count;

        // The index starts at 0 but BINGO_ID at 1, so the first cell is sent as 1, in step with
        // newCell.
        Reply Cell(BingoCell cell, int index) =>
            new()
            {
                ["BINGO_ID"] = index + 1,
                ["CLEAR"] = call.Player.Bingo.IsCleared(index).AsFlag(),
                ["TEXT"] = cell.Text,
                ["NEED_LV"] = cell.Level,
            };
    }
}
