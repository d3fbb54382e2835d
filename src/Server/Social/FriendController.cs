namespace Server.Features;

/// <summary>What players do for their friends.</summary>
public sealed partial class FriendController
{
    const int HeartIsResting = 602;
    const int BoxIsFull = 603;

    public static void SendHeart(Call call, int friendUserId, string friendMid)
    {
        var friend = call.Friends.Need(friendUserId);
        if (friend.Mid != friendMid)
            throw CommandFailure.BadKey("FRIEND_MID", "is not that friend's key");
        var bond = call.Player.BondWith(friendUserId);
        if (bond.HeartRestSeconds(call.Now) > 0)
            throw new CommandFailure(HeartIsResting, "このともだちには\nまだハートを送れません");
        if (!friend.TrySend(new() { Type = ObjectType.Heart }))
            throw new CommandFailure(BoxIsFull, "ともだちのプレゼントボックスが\nいっぱいです");
        bond.NoteHeart(call.Now);
        call.Report(Condition.HeartSent);
        call.Reply["SEND_REST_SECONDS"] = bond.HeartRestSeconds(call.Now);
    }

    /// <summary>The local platform carries no messages, so the note to an overtaken friend is accepted and dropped.</summary>
    public static void SendRankUp(Call call, string friendUserKey) => call.Friends.Need(friendUserKey);
}
