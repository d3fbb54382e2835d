namespace Lumo;

public sealed partial class DataAdapter
{
    public List<UserSweetsData> SweetsDataList { get; set; } = [];

    /// <summary>Takes the player's sweets from a reply that lists them.</summary>
    internal void TakeSweets(DBResult result)
    {
        if (result.ContainsKey("SWEETS_LIST"))
            SweetsDataList = result.GetRecords<UserSweetsData>("SWEETS_LIST");
    }
}
