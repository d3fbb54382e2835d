using Server.Features;

namespace Server.Tests;

/// <summary>The present box as a client uses it.</summary>
static class Boxes
{
    /// <summary>What waits, the latest first.</summary>
    public static async Task<Row[]> Box(this GameClient player) =>
        [
            .. (await player.Send("Present/index"))
                .List("PRESENT_DATA")
                .Select(row => new Row(
                    row.GetProperty("MANAGE_ID").GetInt32(),
                    (ObjectType)row.GetProperty("OBJECT_TYPE").GetInt32(),
                    row.GetProperty("OBJECT_ID").GetInt32(),
                    row.GetProperty("AMOUNT").GetInt32(),
                    row.GetProperty("MESSAGE").GetString()!
                )),
        ];

    public static Task<GameReply> Receive(this GameClient player, Row present) =>
        player.Try("Present/receive", ("MANAGE_ID", present.Id));

    public static async Task<PlayerRecord> Stored(this TestWorld world, GameClient player) =>
        (await world.Server.ReadPlayer(player.Mid))!;

    public sealed record Row(int Id, ObjectType Type, int ObjectId, int Amount, string Message);
}
