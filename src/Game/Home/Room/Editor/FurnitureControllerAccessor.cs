namespace Lumo;

/// <summary>The commands about the player's rooms and what stands in them.</summary>
public sealed class FurnitureControllerAccessor() : ControllerAccessor("Furniture")
{
    readonly UserInfoKpiData _userInfoData = new KpiDataFactory().CreateData<UserInfoKpiData>(KpiEventName.USERINFO);

    /// <summary>Stores the layouts of all open rooms, and which room home shows.</summary>
    /// <param name="layouts">From room 1 on.</param>
    public int SaveFurniture(int roomID, UserFurniturePositionData[] layouts, Action<DBResult?>? callback = null)
    {
        var post = new PostTable { ["ROOM_ID"] = roomID, ["ROOM_NUM"] = Data.User.RoomRelease };
        for (var room = 1; room <= Data.User.RoomRelease; room++)
        {
            for (var slot = 1; slot <= UserFurniturePositionData.SlotCount; slot++)
                post[$"ROOM_{room}_FURNITURE_ID{slot}"] = layouts[room - 1].FurnitureID[slot];
        }
        return Send("saveFurniture", post, result => TakeSavedRooms(result, roomID), callback);
    }

    public int SaveRoomID(int roomID, Action<DBResult?>? callback = null) =>
        Send(
            "saveRoomID",
            new() { ["ROOM_ID"] = roomID },
            _ => Data.User.RoomID = roomID,
            callback,
            NetManager.ConnectionOptions.None
        );

    /// <summary>Takes the mark "new" off a piece.</summary>
    public int SetIsNew(int furnitureID, Action<DBResult?>? callback = null) =>
        Send("setIsNew", new() { ["FURNITURE_ID"] = furnitureID }, take: null, callback);

    /// <summary>Buys a further room. With all rooms open nothing is sent, and 0 is returned.</summary>
    public int ReleaseRoom(Action<DBResult?>? callback = null) =>
        Data.User.RoomRelease >= RoomSelectDialog.ROOM_MAX ? 0 : Send("releaseRoom", [], TakeReleasedRoom, callback);

    static int[] PiecesOf(int roomID) => Data.GetUserFurniturePositionData(roomID)?.FurnitureID ?? [];

    void TakeSavedRooms(DBResult result, int roomID)
    {
        var before = PiecesOf(roomID);
        Data.TakeFurniturePositions(result);
        Data.User.TutorialStep = result.GetValue("TUTORIAL_STEP", Data.User.TutorialStep);
        Data.User.RoomID = result.GetValue("CURRENT_ROOM_ID", roomID);
        _userInfoData.AddMovedFurniture(before, PiecesOf(roomID));
        _userInfoData.Send();
    }

    void TakeReleasedRoom(DBResult result)
    {
        Data.User.RoomRelease = result.GetValue("ROOM_RELEASE", Data.User.RoomRelease);
        Data.TakeCoins(result, MoneyKpiData.L_MRSN_CODE.U_BUY_ITEM, "Room");
        _userInfoData.Send();
        Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public FurnitureControllerAccessor Furniture => net.GetAccessor<FurnitureControllerAccessor>();
    }
}
