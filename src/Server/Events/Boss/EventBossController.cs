namespace Server.Features;

/// <summary>The power stones that players of the boss event send each other.</summary>
public sealed class EventBossController
{
    static readonly ResultCode NoStone = new(1204);
    static readonly ResultCode FriendNotInEvent = new(1205);

    /// <summary>The friends who take part: first those who have played this week, by their best score.</summary>
    public static void GetSendTarget(Call call, int eventId)
    {
        var standing = OwnStanding(call, eventId);
        var monday = Calendar.MondayOf(call.Now);
        var friends = call
            .Friends.Listed.Where(friend => TakesPart(call, friend))
            .Select(friend => (friend.UserId, friend.Mid, Score: friend.BestOfWeek(monday)))
            .ToLookup(friend => friend.Score > 0);
        call.Reply["EVENT_ENTRY_FRIENDS_WITH_SCORE"] = friends[true]
            .OrderByDescending(friend => friend.Score)
            .Select((friend, index) => new Standing(index + 1, friend.Mid, friend.Score).AsReply())
            .ToArray();
        call.Reply["EVENT_ENTRY_FRIEND_IDS"] = friends[false].Select(friend => friend.UserId).ToArray();
        call.Reply["SEND_ITEM_AMOUNT"] = standing.ToSend;
    }

    public static void SendItem(Call call, int eventId, string targetMid)
    {
        var (standing, friend) = (OwnStanding(call, eventId), call.Friends.Need(targetMid));
        if (standing.ToSend == 0)
            throw new CommandFailure(NoStone, "パワー石を持っていません");
        if (!TakesPart(call, friend))
            throw new CommandFailure(FriendNotInEvent, "この友だちは\nイベントに参加していません");
        standing.ToSend--;
        StandingOf(call, friend)?.ReceiveStone();
        call.Reply["SEND_ITEM_AMOUNT"] = standing.ToSend;
    }

    /// <summary>A player who has finished may still give away what is left.</summary>
    static EventStanding OwnStanding(Call call, int eventId) =>
        WeeklyEvent.At(call.Now) is { Kind: EventKind.Boss } weekly
            ? EventController.StandingIn(call, weekly, eventId)
            : throw EventController.EventIsOver();

    static bool TakesPart(Call call, IFriend friend) =>
        friend is SimulatedFriend
            ? DailyStone.TakesPart(friend.UserId, WeeklyEvent.At(call.Now))
            : StandingOf(call, friend) is not null;

    /// <summary>None for a simulated friend, of whom nothing is stored.</summary>
    static EventStanding? StandingOf(Call call, IFriend friend) =>
        call.Players.Find(friend.UserId)?.BossStandingAt(call.Now);
}
