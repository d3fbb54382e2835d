namespace Server.Features;

/// <summary>The commands about the player's rooms and what stands in them.</summary>
public sealed class FurnitureController
{
    /// <summary>The coins for a second or third room. The client names this price in its question.</summary>
    public const int RoomPrice = 100_000;

    static readonly ResultCode InvalidRoom = new(501);
    static readonly ResultCode NotOwned = new(502);
    static readonly ResultCode TooFewCoins = new(503);
    static readonly ResultCode NoFurtherRoom = new(504);

    const int Slots = 8;

    /// <summary>Stores the layouts of all open rooms, and which of them home shows.</summary>
    public static void SaveFurniture(
        Call call,
        int roomId,
        int roomNum,
        [Posted("ROOM_{0}_FURNITURE_ID{1}", PlayerRecord.MaxRooms, Slots)] int?[][] layouts
    )
    {
        var player = call.Player;
        if (roomNum != player.Rooms.Count)
            throw NoSuchRoom();
        SaveRoomID(call, roomId);
        player.Rooms = [.. layouts.Take(roomNum).Select(layout => Checked(call, layout))];
        if (player.TutorialStep == TutorialSteps.Free && player.Level(call.Master) >= TutorialSteps.RoomLessonLevel)
            call.Reply["TUTORIAL_STEP"] = player.TutorialStep = TutorialSteps.RoomLessonDone;
        call.Reply["FURNITURE_POSITION_LIST"] = FurnitureReplies.Rooms(call);
        call.Reply["CURRENT_ROOM_ID"] = player.Room;
    }

    public static void SaveRoomID(Call call, int roomId) =>
        call.Player.Room = roomId >= 1 && roomId <= call.Player.Rooms.Count ? roomId : throw NoSuchRoom();

    /// <summary>Takes the mark "new" off a piece.</summary>
    public static void SetIsNew(Call call, int furnitureId)
    {
        if (!call.Player.Furniture.Contains(furnitureId))
            throw NoSuchPiece();
        call.Player.NewFurniture.Remove(furnitureId);
    }

    /// <summary>Sells a further room, furnished like a new player's.</summary>
    public static void ReleaseRoom(Call call)
    {
        var player = call.Player;
        if (player.Rooms.Count >= PlayerRecord.MaxRooms)
            throw new CommandFailure(NoFurtherRoom, "ルームはこれで全部です");
        call.SpendCoins(RoomPrice, TooFewCoins);
        player.Rooms.Add(call.Master.FirstRoom());
        call.Reply["ROOM_RELEASE"] = player.Rooms.Count;
    }

    internal static CommandFailure NoSuchRoom() => new(InvalidRoom, "このルームはまだ使えません");

    internal static CommandFailure NoSuchPiece() => new(NotOwned, "この家具は置けません");

    static int[] Checked(Call call, int?[] layout) =>
        [
            .. layout.Select(
                (id, index) => id is { } piece && Fits(call, piece, index + 1) ? piece : throw NoSuchPiece()
            ),
        ];

    static bool Fits(Call call, int piece, int slot) =>
        piece == 0
        || call.Player.Furniture.Contains(piece) && call.Master.Furniture.GetValueOrDefault(piece)?.Slot == slot;
}
