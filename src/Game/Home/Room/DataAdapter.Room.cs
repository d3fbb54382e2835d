namespace Lumo;

public sealed partial class DataAdapter
{
    public RoomBannerData RoomBannerData { get; } = new();
    public UserGiftData UserGift { get; set; } = new();
    public List<UserSweetsData> SweetsDataList { get; set; } = [];

    [ReadsHomeIndex]
    void TakeRoom(DBResult result)
    {
        if (result.GetListResult("ROOM_BANNER_LIST") is { } banners)
            RoomBannerData.SetData(banners);
        UserGift = result.GetRecord<UserGiftData>("GIFT") ?? new UserGiftData();
        SweetsDataList = result.GetRecords<UserSweetsData>("SWEETS_LIST");
    }
}
