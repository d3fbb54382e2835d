namespace Lumo;

public sealed partial class DataAdapter
{
    public List<UserFurnitureData> UserFurnitureDataList { get; set; } = [];

    /// <summary>The layouts of the rooms 1 to 3, also of those that are still locked.</summary>
    public List<UserFurniturePositionData> FurniturePositionDataList { get; set; } = [];

    public UserFurnitureData? GetUserFurnitureData(int furnitureID) =>
        UserFurnitureDataList.Find(piece => piece.FurnitureID == furnitureID);

    public UserFurniturePositionData? GetUserFurniturePositionData(int roomID) =>
        FurniturePositionDataList.Find(room => room.RoomID == roomID);

    /// <summary>Takes the layouts of all rooms from a reply. One without them leaves the known ones.</summary>
    internal void TakeFurniturePositions(DBResult result)
    {
        if (result.GetNestResult("FURNITURE_POSITION_LIST") is not { } rooms)
            return;
        FurniturePositionDataList = [];
        for (var roomID = 1; roomID <= UserFurniturePositionData.RoomCount; roomID++)
        {
            var room = rooms.GetRecord<UserFurniturePositionData>($"ROOM{roomID}") ?? new();
            room.RoomID = roomID;
            FurniturePositionDataList.Add(room);
        }
    }

    [ReadsHomeIndex]
    void TakeFurniture(DBResult result)
    {
        TakeFurniturePositions(result);
        UserFurnitureDataList = result.GetRecords<UserFurnitureData>("FURNITURE_LIST");
    }
}
