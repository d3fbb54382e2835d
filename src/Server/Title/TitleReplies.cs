namespace Server.Features;

/// <summary>What the commands of the title screen answer from the player's record and the tables.</summary>
static class TitleReplies
{
    // How a mood counts among those that may follow another.
    const int None = 0;
    const int Main = 1;
    const int Side = 2;

    /// <summary>The part of createAccount and updateAccount that names the player's friends.</summary>
    public static void WriteFriends(Call call) =>
        call.Reply["FRIEND_LIST"] = call.Master.Friends.Values.Select(friend => Friend(call, friend)).ToArray();

    /// <summary>The whole answer of getMasterData.</summary>
    public static void WriteMasterData(Call call)
    {
        var (reply, master) = (call.Reply, call.Master);
        reply["MASTER_VERSION"] = master.Version;
        reply["USER_FIRST_COIN"] = call.Player.Opals.AsReply();
        reply["USER_SECOND_COIN"] = call.Player.Coins.AsReply();
        reply["ROOM_BANNER_LIST"] = Banners(call);
        reply["ALL_CHARACTER_LIST"] = AllCharacters(master);
        reply["STATE_MODES"] = master
            .Behaviour.Personalities.Select((row, index) => Personality(row, index + 1))
            .ToArray();
        reply["STATE_MODES_MATRIX"] = master.Behaviour.Next.Select(NextMood).ToArray();
        reply["TIPS"] = master.Tips.Select((tip, index) => Tip(tip, index + 1)).ToArray();
    }

    public static Reply[] Banners(Call call) =>
        [
            .. call.Master.Home.Banners.Select(banner => new Reply
            {
                ["NAME"] = banner.Leads,
                ["URL"] = call.PictureUrl(banner.Picture),
            }),
        ];

    public static Reply[] AllCharacters(MasterData master) =>
        [.. master.Characters.Values.Select(CharacterReplies.BaseRow)];

    static Reply Friend(Call call, Friend friend) =>
        new()
        {
            ["MID"] = friend.Mid,
            ["NAME"] = friend.Name,
            ["ICON_URL"] = call.Portrait(friend.Leader),
            ["USER_ID"] = friend.Id,
            ["USER_LV"] = friend.Level,
            ["MAIN_ID"] = friend.Leader,
            ["SUB_ID"] = friend.Companion,
            ["MAIN_LV"] = friend.CharacterLevels[0],
            ["SUB_LV"] = friend.CharacterLevels[1],
        };

    static Reply Personality(Personality personality, int number)
    {
        var row = new Reply { ["PERSONALITY"] = number };
        foreach (var mood in Enum.GetValues<Mood>())
            row[Name(mood)] = (int)personality.To(mood);
        return row;
    }

    static Reply NextMood(NextMood next)
    {
        var row = new Reply
        {
            ["MODE"] = (int)next.Reaction,
            ["REFERENCE"] = (int)next.After + 1,
            ["REFERENCE_STATE"] = Name(next.After),
            ["NORMAL_VALUE"] = next.Weight,
            ["USE_MODE1"] = next.OrOwnWay ? Side : None,
        };
        foreach (var mood in Enum.GetValues<Mood>())
            row[Name(mood)] =
                mood == next.Mostly ? Main
                : next.Else.Contains(mood) ? Side
                : None;
        return row;
    }

    static string Name(Mood mood) => mood.ToString().ToUpperInvariant();

    static Reply Tip(Tip tip, int number) =>
        new()
        {
            ["ID"] = number,
            ["TYPE"] = (int)tip.Place,
            ["SUB_TYPE"] = (int)tip.Event,
            ["IS_IMAGE"] = (tip.Picture.Length > 0).AsFlag(),
            ["FILE_NAME"] = tip.Picture,
            ["COMMENT"] = tip.Text,
        };
}
