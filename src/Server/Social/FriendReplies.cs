namespace Server.Features;

/// <summary>Friends as the client reads them.</summary>
static class FriendReplies
{
    /// <summary>The friend list, which the client gets when it has made or found its account.</summary>
    public static Reply[] List(Call call) => [.. call.Friends.Listed.Select(friend => Row(call, friend))];

    public static Reply[] ReceivedGifts(IEnumerable<FriendGift> gifts) => Gifts(gifts, "SEND_USER_ID");

    public static Reply[] SentGifts(IEnumerable<FriendGift> gifts) => Gifts(gifts, "RECEIVE_USER_ID");

    /// <summary>How long each of these friends' next heart has to wait.</summary>
    public static Reply[] HeartRests(Call call, IEnumerable<int> friends, string friendKey) =>
        [
            .. friends.Select(friend => new Reply
            {
                [friendKey] = friend,
                ["PRESENT_REST_SECONDS"] = call.Player.Friends.GetValueOrDefault(friend)?.HeartRestSeconds(call.Now)
                    ?? 0,
            }),
        ];

    static Reply[] Gifts(IEnumerable<FriendGift> gifts, string friendKey) =>
        [.. gifts.Select(gift => new Reply { [friendKey] = gift.Friend, ["CTIME"] = gift.When.AsText() })];

    static Reply Row(Call call, IFriend friend) =>
        new()
        {
            ["MID"] = friend.Mid,
            ["NAME"] = friend.Name,
            ["ICON_URL"] = call.Portrait(friend.Leader),
            ["USER_ID"] = friend.UserId,
            ["USER_LV"] = friend.Level,
            ["MAIN_ID"] = friend.Leader,
            ["SUB_ID"] = friend.Companion,
            ["MAIN_LV"] = friend.Find(friend.Leader)?.Level(call.Master.Levels) ?? 0,
            ["SUB_LV"] = friend.Find(friend.Companion)?.Level(call.Master.Levels) ?? 0,
        };
}
