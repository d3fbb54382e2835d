/*
 * Reads puzzle.json when Puzzle is first used and keeps the result, checking the tables against
 * Scripts and Items before they are handed out.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    public PuzzleTables Puzzle => field ??= ReadPuzzle();

    PuzzleTables ReadPuzzle()
    {
        var file = Open<PuzzleTables>("puzzle.json");
        var tables = file.Content;
        file.Check(Scripts.ContainsKey(tables.BaseScript), ".baseScript", "there is no such file");
        CheckBoardItems(file);
        file.CheckAll<BoostOffer>(boost => Items.ContainsKey(boost.Item), ".item", "there is no such item");
        // OpenPlay stores boosts as bits by index, so the entry at index 2 must be item FirstItem
        // + 2.
        file.Check(tables.Boosts.Index().All(IsInItsPlace), ".boosts", "the boosts stand in the order of their items");
        file.Check(tables.Fuses.ContainsKey(1), ".fuses", "a single bomb needs a fuse");
        file.Check(tables.ComboTimes.ContainsKey(1), ".comboTimes", "the first union needs a time");
        return tables;

        static bool IsInItsPlace((int Index, BoostOffer Boost) row) =>
            row.Boost.Item == BoostOffer.FirstItem + row.Index;
    }
}
