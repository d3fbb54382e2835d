namespace Server.Features;

/// <summary>Sweets as the client reads them.</summary>
static class SweetsReplies
{
    /// <summary>Every kind of sweets, also those that have run out: the tray in the room is built from them.</summary>
    public static Reply[] All(Call call) => [.. call.Master.Sweets.Values.Select(sweet => Sweet(call, sweet))];

    public static Reply Sweet(Call call, Sweet sweet)
    {
        var given = sweet.RestSeconds > 0 ? call.Player.CakeGiven : default;
        var rest = sweet.RestLeft(given, call.Now);
        return new()
        {
            ["OBJECT_TYPE"] = (int)ObjectType.Sweets,
            ["OBJECT_ID"] = sweet.Id,
            ["AMOUNT"] = call.Player.Sweets.GetValueOrDefault(sweet.Id),
            ["GIVEN"] = (rest > 0).AsFlag(),
            ["LAST_GIVE_TIME"] = given == default ? "" : given.AsText(),
            ["REST_TIME"] = rest,
        };
    }
}
