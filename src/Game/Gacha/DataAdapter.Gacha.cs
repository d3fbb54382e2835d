namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>The characters that the gacha advertises.</summary>
    public List<int> FeatureCharacterIDList { get; set; } = [];
    public int GachaPoint { get; set; }

    /// <summary>Takes a character that the player was given: an owned one's record is refilled, a new one's added.</summary>
    public CharacterData TakeCharacter(DBResult r)
    {
        if (GetCharacterData(r.GetValue("ID", 0)) is { } owned)
            return owned.SetData(r);
        CharacterDataList.Add(new CharacterData().SetData(r));
        UserCharacterNum++;
        return CharacterDataList[^1];
    }

    [ReadsHomeIndex]
    void TakeFeaturedCharacters(DBResult result) =>
        FeatureCharacterIDList = [.. result.GetRows("FEATURE_ID_LIST").Select(static row => row.GetValue("ID", 0))];
}
