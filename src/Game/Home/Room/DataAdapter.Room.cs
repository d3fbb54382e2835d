namespace Lumo;

public sealed partial class DataAdapter
{
    public RoomBannerData RoomBannerData { get; } = new();
    public UserGiftData UserGift { get; set; } = new();
    public List<UserSweetsData> SweetsDataList { get; set; } = [];

    /// <summary>Takes the player's sweets from a reply that lists them.</summary>
    internal void TakeSweets(DBResult result)
    {
        if (result.ContainsKey("SWEETS_LIST"))
            SweetsDataList = result.GetRecords<UserSweetsData>("SWEETS_LIST");
    }

    [ReadsHomeIndex]
    void TakeRoom(DBResult result)
    {
        if (result.GetListResult("ROOM_BANNER_LIST") is { } banners)
            RoomBannerData.SetData(banners);
        UserGift = result.GetRecord<UserGiftData>("GIFT") ?? new UserGiftData();
        TakeSweets(result);
    }
}
