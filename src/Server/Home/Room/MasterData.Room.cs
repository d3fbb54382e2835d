namespace Server.Master;

public sealed partial class MasterData
{
    public IReadOnlyDictionary<int, Sweet> Sweets => field ??= ById(Open<Sweet[]>("sweets.json"), sweet => sweet.Id);

    public RoomRules Room => field ??= Open<RoomRules>("room.json").Content;

    /// <summary>The first character in the room brings one of these a day.</summary>
    public DayReward[] RoomGifts => field ??= ReadRoomGifts();

    /// <summary>The room of a new player, slot by slot from slot 1.</summary>
    public int[] FirstRoom()
    {
        var room = new int[8];
        foreach (var id in NewAccount.Furniture)
            room[Furniture[id].Slot - 1] = id;
        return room;
    }

    DayReward[] ReadRoomGifts()
    {
        var file = Open<DayReward[]>("room-gifts.json");
        file.Check(file.Content.Length > 0, "", "there is at least one gift");
        return file.Content;
    }
}
