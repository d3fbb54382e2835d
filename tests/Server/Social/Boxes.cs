/*
 * Reads and empties a player's present box with the commands of a client: Box turns the reply of
 * Present/index into rows, and Receive sends the Id of such a row back to take that present.
 */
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
                    row.Int("MANAGE_ID"),
                    (ObjectType)row.Int("OBJECT_TYPE"),
                    row.Int("OBJECT_ID"),
                    row.Int("AMOUNT"),
                    row.Text("MESSAGE")
                )),
        ];

    /// <summary>
    /// A refusal, such as 603, comes back as the reply's Code, so callers have to check it.
    /// </summary>
    public static Task<GameReply> Receive(this GameClient player, Row present) =>
        player.Try("Present/receive", ("MANAGE_ID", present.Id));

    public sealed record Row(int Id, ObjectType Type, int ObjectId, int Amount, string Message);
}
