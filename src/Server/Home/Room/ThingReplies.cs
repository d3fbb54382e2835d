namespace Server.Features;

/// <summary>What the player owns beside characters.</summary>
static class ThingReplies
{
    public static Reply[] Items(Call call) =>
        [
            .. call
                .Player.Items.Where(item => item.Value > 0 && call.Master.Items.ContainsKey(item.Key))
                .Select(item => Item(call, item.Key)),
        ];

    /// <summary>Every kind of sweets, also those that have run out: the tray in the room is built from them.</summary>
    public static Reply[] Sweets(Call call) => [.. call.Master.Sweets.Values.Select(sweet => Sweet(call, sweet))];

    public static Reply[] Furniture(Call call) =>
        [
            .. call
                .Player.Furniture.Where(call.Master.Furniture.ContainsKey)
                .Select(id => Piece(call, call.Master.Furniture[id])),
        ];

    /// <summary>The layouts of all three rooms. A room that is not open yet is furnished like a new one.</summary>
    public static Reply Rooms(Call call)
    {
        var reply = new Reply();
        for (var room = 1; room <= PlayerRecord.MostRooms; room++)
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

    static Reply Item(Call call, int id)
    {
        var item = call.Master.Items[id];
        return new()
        {
            ["ITEM_ID"] = id,
            ["AMOUNT"] = call.Player.Items[id],
            ["NAME"] = item.Name,
            ["NAME_ROMA"] = item.Roma,
            ["DETAIL"] = item.Detail,
        };
    }

    static Reply Sweet(Call call, Sweet sweet)
    {
        var given = sweet.RestSeconds > 0 ? call.Player.CakeGiven : default;
        var rest = Math.Clamp(sweet.RestSeconds - (call.Now - given).TotalSeconds, 0, sweet.RestSeconds);
        return new()
        {
            ["OBJECT_TYPE"] = (int)ObjectType.Sweets,
            ["OBJECT_ID"] = sweet.Id,
            ["AMOUNT"] = call.Player.Sweets.GetValueOrDefault(sweet.Id),
            ["GIVEN"] = (rest > 0).AsFlag(),
            ["LAST_GIVE_TIME"] = given == default ? "" : given.AsText(),
            ["REST_TIME"] = (int)Math.Ceiling(rest),
        };
    }

    static Reply Piece(Call call, Furniture piece) =>
        new()
        {
            ["ID"] = piece.Id,
            ["POSITION_ID"] = piece.Slot,
            ["IS_NEW"] = call.Player.NewFurniture.Contains(piece.Id).AsFlag(),
            ["NAME"] = piece.Name,
            ["NAME_ROMA"] = piece.Roma,
            ["SET_NAME"] = piece.Set,
            ["DETAIL"] = piece.Detail,
        };
}
