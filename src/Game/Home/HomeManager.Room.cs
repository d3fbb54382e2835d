using static Lumo.RoomController;

namespace Lumo;

public sealed partial class HomeManager
{
    public IGNBannerManager BannerManager => field ??= Object.Need<IGNBannerManager>();
    public RoomController RoomController => RoomController.Inst!;
    public RoomCharacterManager RoomCharacterManager => RoomCharacterManager.Inst!;
    public FurnitureManager FurnitureManager => FurnitureManager.Inst!;

    /// <summary>Builds a whole room: furniture, places and characters.</summary>
    /// <param name="roomData">None for the player's own room.</param>
    public IEnumerator<Wait> InitRoom(RoomMode mode, RoomData? roomData)
    {
        using var busy = new Busy();
        yield return Start(InitRoomFurniture(mode, roomData));
        yield return Start(InitRoomCharacter(mode, roomData));
    }

    public IEnumerator<Wait> InitRoomFurniture(RoomMode mode, RoomData? roomData)
    {
        using var busy = new Busy();
        yield return mode switch
        {
            RoomMode.FRIEND_ROOM => FurnitureManager.InitFriendFurniture(roomData!),
            RoomMode.EVENT_ROOM => FurnitureManager.InitSpecificFurniture(roomData!),
            _ => FurnitureManager.InitUserFurniture(Data.User.RoomID),
        };
    }

    public IEnumerator<Wait> InitRoomCharacter(RoomMode mode, RoomData? roomData)
    {
        using var busy = new Busy();
        RoomController.Init(mode, roomData);
        yield return RoomCharacterManager.Init(mode, roomData);
    }

    private partial void PutRoomAway() => FurnitureManager.UnloadIcons();
}
