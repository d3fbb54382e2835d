/*
 * Fills the home screen's reply with the player's own numbers under USER, both currencies, and the
 * items that are held and still in the tables.
 */
namespace Server.Features;

/// <summary>The numbers of the home screen's header, and the player's items.</summary>
sealed class PlayerShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        call.Reply["USER"] = User(call);
        call.Reply.AddOpals(call);
        call.Reply.AddCoins(call);
        call.Reply["ITEM_LIST"] = PlayerReplies.Items(call);
    }

    static Reply User(Call call)
    {
        var player = call.Player;
        var reply = new Reply
        {
            ["USER_ID"] = player.UserId,
            ["LV"] = player.Level(call.Master),
            ["EXP_RATE"] = Levels.Progress(call.Master.Levels.Player, player.Exp),
            ["AP_MAX"] = Hearts.Full,
            ["ROOM_ID"] = player.Room,
            ["ROOM_RELEASE"] = player.Rooms.Count,
            ["TUTORIAL_STEP"] = player.TutorialStep,
            ["PRESENT_NUM"] = player.Presents.Waiting.Count,
            ["ENABLE_NOTICE"] = player.AllowsNotices.AsFlag(),
        };
        // Hearts go inside the USER map, not beside it. AddHearts calls Recover before it reads
        // the count, so all its keys speak of the same moment.
        reply.AddHearts(call);
        return reply;
    }
}
