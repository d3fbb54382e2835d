namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>The characters that the gacha advertises.</summary>
    public List<int> FeatureCharacterIDList { get; set; } = [];
    public int GachaPoint { get; set; }

    [ReadsHomeIndex]
    void TakeFeaturedCharacters(DBResult result) =>
        FeatureCharacterIDList = [.. result.GetRows("FEATURE_ID_LIST").Select(static row => row.GetValue("ID", 0))];
}
