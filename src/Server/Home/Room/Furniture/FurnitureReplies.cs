namespace Server.Features;

/// <summary>Furniture and rooms as the client reads them.</summary>
static class FurnitureReplies
{
    public static Reply[] Owned(Call call) =>
        [
            .. call
                .Player.Furniture.Where(call.Master.Furniture.ContainsKey)
                .Select(id => Piece(call, call.Master.Furniture[id])),
        ];

    /// <summary>The layouts of all three rooms. A room that is not open yet is furnished like a new one.</summary>
    public static Reply Rooms(Call call)
    {
        var reply = new Reply();
        for (var room = 1; room <= PlayerRecord.MaxRooms; room++)
            reply[$"ROOM{room}"] = Room(call.Player.Rooms.ElementAtOrDefault(room - 1) ?? call.Master.FirstRoom());
        return reply;
    }

    public static Reply Room(int[] pieces)
    {
        var reply = new Reply();
        foreach (var (index, piece) in pieces.Index())
            reply[$"{index + 1}"] = piece;
        return reply;
    }

    public static Reply Piece(Call call, Furniture piece) =>
        new()
        {
            ["ID"] = piece.Id,
            ["POSITION_ID"] = piece.Slot,
            ["IS_NEW"] = call.Player.NewFurniture.Contains(piece.Id).AsFlag(),
            ["NAME"] = piece.Name,
            ["NAME_ROMA"] = piece.Roma,
            ["SET_NAME"] = piece.Set is { } set ? call.Master.FurnitureSets[set].Name : "",
            ["DETAIL"] = piece.Detail,
        };
}
