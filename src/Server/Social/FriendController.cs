namespace Server.Features;

/// <summary>What players do for their friends.</summary>
public sealed partial class FriendController
{
    static readonly ResultCode HeartIsResting = new(602);
    static readonly ResultCode BegIsResting = new(604);

    public static void SendHeart(Call call, int friendUserId, string friendMid)
    {
        var friend = call.Friends.Need(friendUserId, friendMid);
        var bond = call.Player.BondWith(friendUserId);
        if (bond.HeartRestSeconds(call.Now) > 0)
            throw new CommandFailure(HeartIsResting, "この友だちには\nまだハートを送れません");
        friend.Send(new() { Type = ObjectType.Heart });
        bond.NoteHeart(call.Now);
        call.Report(Condition.HeartSent);
        call.Reply["SEND_REST_SECONDS"] = bond.HeartRestSeconds(call.Now);
    }

    /// <summary>The friends who can't be begged yet, with the seconds until they can.</summary>
    public static void GetBegInfo(Call call)
    {
        var rests = new Reply();
        foreach (var (friend, bond) in call.Player.Friends.Where(pair => pair.Value.BegRestSeconds(call.Now) > 0))
            rests[$"{friend}"] = bond.BegRestSeconds(call.Now);
        call.Reply["BEG_FRIEND_LIST"] = rests;
    }

    /// <summary>Puts a request for a heart into the friend's box. Receiving it there answers it.</summary>
    public static void SendBeg(Call call, int friendUserId, string friendUserKey)
    {
        var friend = call.Friends.Need(friendUserId, friendUserKey);
        var bond = call.Player.BondWith(friendUserId);
        if (bond.BegRestSeconds(call.Now) > 0)
            throw new CommandFailure(BegIsResting, "この友だちには\nまだおねだりできません");
        friend.Send(new() { Type = ObjectType.Beg, Id = call.Player.UserId });
        bond.Begged = call.Now;
        call.Reply["BEG_REST_SECONDS"] = bond.BegRestSeconds(call.Now);
    }

    /// <summary>The gifts that came and went lately, the latest first.</summary>
    public static void GetMysteryGiftSendAndReceiveData(Call call)
    {
        var gifts = call.Player.Gifts;
        call.Reply["SEND_DATA"] = FriendReplies.SentGifts(Enumerable.Reverse(gifts.Sent));
        call.Reply["RECIEVE_DATA"] = FriendReplies.ReceivedGifts(Enumerable.Reverse(gifts.Received));
    }

    /// <summary>The local platform carries no messages, so the note to an overtaken friend is accepted and dropped.</summary>
    public static void SendRankUp(Call call, string friendUserKey) => call.Friends.Need(friendUserKey);
}
