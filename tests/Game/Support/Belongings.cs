namespace Game.Tests;

/// <summary>Holds what the game knows of the player's things, and what its header shows, against the server's record.</summary>
static class Belongings
{
    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Each difference in words, once the header has stopped counting.</summary>
    public static List<string> Differences(TestGame game)
    {
        FramesUntil(static () => !HomeManager.Inst!.HeaderController.IsCounting && !NetManager.Inst.IsLoading);
        var stored = game.Stored;
        stored.Hearts.Recover(Time.Date);
        var differences = new List<string>();
        Compare("coins", $"{stored.Coins.Total:#,0}", game.TextOf("Header/TextCoin"));
        Compare("opals", $"{stored.Opals.Total:#,0}", game.TextOf("Header/TextOpal"));
        // The header's countdown and the server's may give a heart a moment apart.
        if (stored.Hearts.RestSeconds(Time.Date) is not (1 or 2 or >= 898))
            Compare("hearts", stored.Hearts.Count, Data.User.AP);
        foreach (var (id, amount) in stored.Items)
            Compare($"pieces of item {id}", amount, Data.GetUserItemData(id)?.Amount ?? 0);
        foreach (var (id, amount) in stored.Sweets)
            Compare($"sweets {id}", amount, Data.SweetsDataList.Find(own => own.ID == id)?.Amount ?? 0);
        Compare(
            "furniture",
            string.Join(' ', stored.Furniture.Order()),
            string.Join(' ', Data.UserFurnitureDataList.Select(static piece => piece.FurnitureID).Order())
        );
        Compare(
            "characters with their experience",
            string.Join(' ', stored.Characters.Select(static c => $"{c.Id}:{c.Exp}:{c.SkillExp}").Order()),
            string.Join(' ', Data.CharacterDataList.Select(static c => $"{c.ID}:{c.EXP}:{c.SkillEXP}").Order())
        );
        return differences;

        void Compare<T>(string what, T server, T client)
        {
            if (!EqualityComparer<T>.Default.Equals(server, client))
                differences.Add($"The server holds {server} {what}, and the game shows {client}.");
        }
    }
}
