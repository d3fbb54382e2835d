namespace Server.Features;

/// <summary>The player's own numbers.</summary>
static class PlayerReplies
{
    public static Reply AsReply(this Purse purse) =>
        new()
        {
            ["TOTAL"] = purse.Total,
            ["PAID_COIN"] = purse.Paid,
            ["FREE_COIN"] = purse.Free,
        };

    public static Reply User(Call call)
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
        reply.AddHearts(call);
        return reply;
    }

    /// <summary>The four keys that always go together.</summary>
    public static void AddHearts(this Reply reply, Call call)
    {
        var hearts = call.Player.Hearts;
        hearts.Recover(call.Now);
        reply["AP"] = hearts.Count;
        reply["AP_TIME"] = hearts.Since.AsText();
        reply["AP_RECOVER_REST_TIME"] = hearts.RestSeconds(call.Now);
        reply["AP_RECOVER_SECOND"] = Hearts.SecondsPerHeart;
    }

    public static Reply Record(Call call)
    {
        var (player, scores) = (call.Player, call.Player.Scores);
        return new()
        {
            ["NAME"] = player.Name,
            ["ICON_URL"] = call.Portrait(player.Leader),
            ["MAX_CHAIN"] = scores.MaxChain,
            ["MAX_COMBO"] = scores.MaxCombo,
            ["MAX_COIN"] = scores.MaxCoins,
            ["TOTAL_PLAY_TIMES"] = scores.Plays,
            ["TOTAL_BOMB_COUNT"] = scores.Bombs,
            ["ALL_HIGH_SCORE"] = scores.Best,
            ["CURRENT_HIGH_SCORE"] = scores.BestOfWeek,
        };
    }

    /// <summary>The address of a profile picture: the face of a character.</summary>
    public static string Portrait(this Call call, int character) => call.PictureUrl($"characters/{character}");
}
