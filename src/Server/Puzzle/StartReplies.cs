namespace Server.Features;

/// <summary>A play's start record, as the client reads it.</summary>
static class StartReplies
{
    const int OrdinaryDrop = 1;
    const int FeverDrop = 2;
    const int PinchDrop = 3;

    /// <summary>The player after paying for the play.</summary>
    public static void AddPlayer(Call call)
    {
        var level = call.Player.Level(call.Master);
        var user = new Reply { ["LV"] = level };
        user.AddHearts(call);
        call.Reply["USER"] = user;
        call.Reply["USER_LV_BONUS"] = new Reply { ["SCORE_BONUS_RATIO"] = level * call.Master.Puzzle.Level.ScoreBonus };
        call.Reply["ITEM_LIST"] = PlayerReplies.Items(call);
    }

    /// <summary>The companion is named twice, since the client draws pieces only of the leader and the others.</summary>
    public static void AddCast(Call call, OpenPlay play, OwnedCharacter leader)
    {
        call.Reply["MAIN_CHARACTER"] = call.Describe(leader);
        call.Reply["SUB_CHARACTER"] = play.Companion == 0 ? new Reply { ["ID"] = 0 } : Describe(play.Companion);
        for (var number = 1; number < play.Kinds.Length; number++)
            call.Reply[$"OTHER_CHARACTER{number}"] = Describe(play.Kinds[number]);

        Reply Describe(int id) => call.Player.Find(id) is { } owned ? call.Describe(owned) : call.DescribeUnowned(id);
    }

    public static void AddTuning(Call call)
    {
        var (reply, tables) = (call.Reply, call.Master.Puzzle);
        reply["PUZZLE"] = new Reply
        {
            ["PUZZLE_ID"] = 1,
            ["BASE_SCRIPT"] = call.Master.Scripts[tables.BaseScript],
            ["TIME_EXTENSION_CHEER1"] = tables.CheerNearRecord,
            ["TIME_EXTENSION_CHEER2"] = tables.CheerPastRecord,
            ["UNION_SCORE_RATIO"] = tables.Score.Union,
            ["SPARK_SCORE_RATIO"] = tables.Score.Spark,
            ["COMBO_SCORE_RATIO"] = tables.Score.Combo,
            ["POM_SCORE_RATIO"] = tables.Score.Pom,
            ["BOMB_LV2_POM_COUNT"] = tables.Score.PomsOfLevel2,
            ["BOMB_LV3_POM_COUNT"] = tables.Score.PomsOfLevel3,
        };
        reply["BOMB_TIME"] = Rows(tables.Fuses.EveryCount(), "CHAIN_COUNT", "TIME_LEFT");
        reply["BOMB_TIME_UNION_BONUS"] = Rows(tables.UnionFuseBonus.EveryCount(), "UNION_COUNT", "TIME_LEFT");
        reply["COMBO_TIME"] = Rows(tables.ComboTimes, "COMBO_COUNT", "TIME_LEFT");
        reply["UNION_SECOND_COIN"] = Rows(tables.UnionCoins.EveryCount(), "UNION_COUNT", "COIN");
        reply["EXPLODE_SECOND_COIN"] = Rows(tables.ExplodeCoins.EveryCount(), "CHAIN_COUNT", "COIN");
    }

    /// <summary>The items that the play can drop, and their chances.</summary>
    public static void AddItems(Call call, BoardItem[] items)
    {
        foreach (var (index, item) in items.Index())
        {
            call.Reply[$"ITEM_CHARACTER{index + 1}"] = new Reply
            {
                ["ID"] = item.Id,
                ["NAME"] = item.Name,
                ["SCRIPT"] = call.Master.Scripts[$"{item.Id}"],
            };
        }
        call.Reply["EXTRA_ITEM_DROP"] = items
            .SelectMany(item =>
                Drops(item, OrdinaryDrop, item.Chances)
                    .Concat(Drops(item, FeverDrop, item.ChancesInFever))
                    .Concat(Drops(item, PinchDrop, item.ChancesInPinch))
            )
            .ToArray();
    }

    static IEnumerable<Reply> Drops(BoardItem item, int situation, ValuesByCount chances) =>
        chances
            .EveryCount()
            .Select(chance => new Reply
            {
                ["SITUATION"] = situation,
                ["CHAIN_COUNT"] = chance.Key,
                ["CHARACTER_ID"] = item.Id,
                ["DROP_RATIO"] = chance.Value,
            });

    static Reply[] Rows(IEnumerable<KeyValuePair<int, int>> values, string countKey, string valueKey) =>
        [.. values.Select(row => new Reply { [countKey] = row.Key, [valueKey] = row.Value })];
}
