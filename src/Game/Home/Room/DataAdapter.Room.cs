namespace Lumo;

public sealed partial class DataAdapter
{
    public RoomBannerData RoomBannerData { get; } = new();
    public UserGiftData UserGift { get; set; } = new();

    [ReadsHomeIndex]
    void TakeRoom(DBResult result)
    {
        if (result.GetListResult("ROOM_BANNER_LIST") is { } banners)
            RoomBannerData.SetData(banners);
        UserGift = result.GetRecord<UserGiftData>("GIFT") ?? new UserGiftData();
        TakeSweets(result);
    }
}
