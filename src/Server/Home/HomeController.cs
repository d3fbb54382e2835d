namespace Server.Features;

/// <summary>The home screen: the whole state of the player, and the few things that it saves by itself.</summary>
public static class HomeController
{
    const int GiftStep = 80;
    const int GuidedStepsEnd = 130;
    const int LastStep = 150;

    /// <summary>The steps that the client saves, each with the mission that it ends. Other commands save the rest.</summary>
    static readonly Dictionary<int, Condition> Steps = new()
    {
        [10] = default,
        [20] = Condition.TutorialStep10,
        [30] = Condition.TutorialStep20,
        [40] = Condition.TutorialStep30,
        [50] = Condition.TutorialStep40,
        [60] = default,
        [70] = Condition.TutorialStep60,
        [80] = Condition.TutorialStep70,
        [90] = default,
        [100] = default,
        [LastStep] = default,
    };

    public static void Index(Call call)
    {
        var (player, reply) = (call.Player, call.Reply);
        player.Scores.TurnWeek(call.Now);
        player.Missions.TurnDay(call.Now, call.Master.Missions);
        new HomeNews(call).Write();
        new BingoCounter(call).WriteForHome();

        reply["USER"] = PlayerReplies.User(call);
        reply["RECORD"] = PlayerReplies.Record(call);
        reply["MISSION"] = MissionReplies.All(call);
        AddCharacters(call);
        AddRoom(call);
        reply["ITEM_LIST"] = ThingReplies.Items(call);
        reply["ROOM_BANNER_LIST"] = TitleReplies.Banners(call);
        reply["FEATURE_ID_LIST"] = call.Master.Home.Featured.Select(id => new Reply { ["ID"] = id }).ToArray();
        reply["EVENT_OPEN"] = 0;
        reply["EVENT_TYPE"] = (int)EventKind.None;
    }

    /// <summary>Replayed lessons send lower steps again, which change nothing.</summary>
    public static void SetTutorialStep(Call call)
    {
        var step = call.Post.Int("TUTORIAL_STEP", 0, LastStep);
        var isKnown = Steps.TryGetValue(step, out var condition);
        if (!isKnown || step == LastStep && call.Player.TutorialStep < GuidedStepsEnd)
            throw new CommandFailure(ResultCode.BadValue, "チュートリアルの順番が正しくありません");
        call.Player.TutorialStep = Math.Max(call.Player.TutorialStep, step);

        var missions = new MissionCounter(call);
        if (condition != default && call.Post.Has("MISSION_CONDITIONS"))
            missions.Count((Condition)call.Post.Int("MISSION_CONDITIONS", (int)condition, (int)condition));
        foreach (var (key, list) in MissionReplies.Lists(call, missions.Cleared))
            call.Reply[key] = list;
        if (step == GiftStep)
            call.Reply["GIFT"] = RoomReplies.Gift(call);
    }

    public static void SetEnableDorvNotice(Call call) => call.Player.AllowsNotices = call.Post.Flag("ENABLE_NOTICE");

    static void AddCharacters(Call call)
    {
        var (player, reply) = (call.Player, call.Reply);
        reply["CHARACTER_LIST"] = player.Characters.Select(call.Describe).ToArray();
        reply["USER_CHARACTER_NUM"] = player.Characters.Count;
        reply["USER_CHARACTER_ID1"] = player.Leader;
        reply["USER_CHARACTER_ID2"] = player.Companion;
        reply["ALL_CHARACTER_LIST"] = TitleReplies.AllCharacters(call.Master);
    }

    static void AddRoom(Call call)
    {
        var reply = call.Reply;
        reply.AddCharacters(call);
        reply.AddVisitor(call);
        reply["GIFT"] = RoomReplies.Gift(call);
        reply["SWEETS_LIST"] = ThingReplies.Sweets(call);
        reply["FURNITURE_LIST"] = ThingReplies.Furniture(call);
        reply["FURNITURE_POSITION_LIST"] = ThingReplies.Rooms(call);
        reply["MYSTERY_GIFT_LIST_NUM"] = call.Player.Gifts.Waiting.Count;
    }
}
