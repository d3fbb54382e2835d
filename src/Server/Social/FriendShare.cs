namespace Server.Features;

/// <summary>What friends bring to the room: a visit of one's leader, and unopened gifts.</summary>
sealed class FriendShare : IHomeShare
{
    const int VisitHours = 4;
    const double VisitChance = 0.6;

    public void AddToHome(Call call)
    {
        var visitor = Visitor(call);
        call.Reply["VISITOR"] = visitor?.UserId ?? 0;
        call.Reply["VISITOR_CHARACTER_ID"] = visitor?.Leader ?? 0;
        call.Reply["MYSTERY_GIFT_LIST_NUM"] = call.Player.Gifts.Waiting.Count;
    }

    /// <summary>The friend who is visiting now, or none. A visit lasts for some hours.</summary>
    static IFriend? Visitor(Call call)
    {
        long[] visit = [call.Player.UserId, call.Player.VisitorTurn, call.Today.DayNumber, call.Now.Hour / VisitHours];
        return Chance.Of(visit) < VisitChance
            ? call.Friends.Find(Chance.Pick(call.Friends.ListedIds, [.. visit, 1]))
            : null;
    }
}
