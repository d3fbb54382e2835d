/*
 * Runs the boss week on the player's EventStanding, which holds all progress; the class itself
 * keeps none. Ordinary plays gather keys and count towards power stones. A boss play is paid for
 * in Admit, wounds the boss in AddToEnd, and on the last wound pays the prize and enters the next
 * stage or finishes the event. AddToStart and AddToEnd tell the two apart by the play's mode.
 * AddToEnd also writes the standing both before and after the change, so the reply holds both
 * states.
 */
namespace Server.Features;

/// <summary>Plays bring keys, and keys pay for fights with the boss, who keeps its wounds until its stage is won.</summary>
sealed class BossEvent : IEventRules, IPlayHost
{
    static readonly ResultCode TooFewKeys = new(1203);

    const string KeyScript = "key";

    public EventKind Kind => EventKind.Boss;

    public int InfoPages => 4;

    public PlayMode Mode => PlayMode.Boss;

    public void Begin(EventRun run) => EnterStage(run, 1);

    /// <summary>A page that has stayed open beyond its week still leads to a fight, which then counts for nothing.</summary>
    public void Admit(Call call)
    {
        var (player, shown) = (call.Player, new WeeklyEvent(call.Player.EventWeekShown));
        // Only a pause in the current week refuses here. For a week that is over, JoinedEvent may
        // be 0, and the standing of the week shown decides alone.
        var isPaused = shown == WeeklyEvent.At(call.Now) && player.JoinedEvent == 0;
        if (isPaused || player.BossStandingAt(shown.Start) is not { } standing)
            throw EventController.HasNotJoined();
        // Comes last, so that the refusals above cost no keys. It takes from every kind or from
        // none: with 5 and 2 held and a price of 3, both stay.
        if (!standing.TrySpendKeys(call.Master.Boss.StageOf(standing).Keys))
            throw new CommandFailure(TooFewKeys, "カギが不足しています");
    }

    public void AddToPage(EventRun run, Reply about, Reply user)
    {
        var (reply, table, standing) = (run.Call.Reply, run.Call.Master.Boss, run.Standing);
        (reply["LV"], reply["LV_MAX"]) = (standing.Level, table.Stages.Length);
        reply["IS_ALREADY_COMPLETED"] = standing.IsCompleted.AsFlag();
        reply["USER_BELONGINGS"] = AddBelongings([], run);
        reply["NEED_POINTS"] = AddNeeds([], run);
        reply["EVENT_REWARD"] = RewardOf(run);
        reply["BOSS_STATUS"] = new Reply
        {
            ["HP"] = HpOf(run),
            ["HP_MAX"] = StageOf(run).Hp,
            ["CHARACTER_ID"] = table.Character,
        };
        reply["SENT_ITEM_AMOUNT"] = standing.FromFriends;
        // Cleared once it is in the reply, so the next page tells only of stones that came since.
        // Nothing is lost, as ReceiveStone has already turned them into keys.
        standing.FromFriends = 0;
    }

    public void AddToStart(EventRun run, OpenPlay play, Reply block)
    {
        if (play.Mode == PlayMode.Boss)
            AddFight(run, block);
        else
            AddKeyPieces(run, block);
    }

    public void AddToEnd(EventRun run, OpenPlay play, PlayReport report, Reply result)
    {
        // The level is remembered here because Wound may raise it before IS_LV_UP compares the
        // two.
        var (table, level) = (run.Call.Master.Boss, run.Standing.Level);
        (result["LV_MAX"], result["CHARACTER_ID"]) = (table.Stages.Length, table.Character);
        result["EVENT_REWARD"] = RewardOf(run);
        // Has to run before Wound or Gather, which change the standing in place and leave no trace
        // of the earlier values.
        AddStanding(run, "PREVIOUS", result);
        if (play.Mode == PlayMode.Boss)
            Wound(run, report.EventBossDamage ?? 0);
        else
            Gather(run, report);
        result["IS_LV_UP"] = (run.Standing.Level > level).AsFlag();
        result["EVENT_REWARD_NEXT"] = RewardOf(run);
        AddStanding(run, "CURRENT", result);
    }

    /// <summary>A boss that was met before its table was lowered has no more than that says.</summary>
    static int HpOf(EventRun run) => Math.Min(run.Standing.BossHp, StageOf(run).Hp);

    static BossStage StageOf(EventRun run) => run.Call.Master.Boss.StageOf(run.Standing);

    static Reply RewardOf(EventRun run) => run.RewardOf(StageOf(run).Prize).AsReply();

    static void EnterStage(EventRun run, int level)
    {
        // The level is set first, because StageOf finds the stage through the standing and would
        // otherwise give the old stage's points.
        run.Standing.Level = level;
        run.Standing.BossHp = StageOf(run).Hp;
    }

    /// <summary>Damage beyond the boss's last point doesn't reach the next stage.</summary>
    static void Wound(EventRun run, int damage)
    {
        var standing = run.Standing;
        // Counts from HpOf, not from the stored points: with 500 stored, 300 in the table and a
        // damage of 100, 200 remain. A damage of 400 leaves 0, not -100.
        standing.BossHp = Math.Max(0, HpOf(run) - damage);
        if (standing.BossHp > 0)
            return;
        // Paid before EnterStage, after which StageOf would name the next stage's prize.
        run.Pay(StageOf(run).Prize);
        if (standing.Level < run.Call.Master.Boss.Stages.Length)
            EnterStage(run, standing.Level + 1);
        else
            run.Finish();
    }

    /// <summary>The standing's points count the plays towards the next power stone.</summary>
    static void Gather(EventRun run, PlayReport report)
    {
        var (table, standing) = (run.Call.Master.Boss, run.Standing);
        // A key's place in the table is also its index in the standing's Keys, so reordering the
        // table would swap what players hold. The limit holds for each kind: if KeysPerPlay is 5,
        // 8 popped bring 5.
        foreach (var (kind, key) in table.Keys.Index())
            standing.AddKeys(kind, Math.Min(report.Popped(key.Id), table.KeysPerPlay));
        // If PlaysPerStone is 3, the points go 1, 2, 0, and the third play finds a stone.
        standing.Point = (standing.Point + 1) % table.PlaysPerStone;
        if (standing.Point == 0)
            standing.FindStone();
    }

    static void AddKeyPieces(EventRun run, Reply block)
    {
        var table = run.Call.Master.Boss;
        block["EVENT_MISSION_GOAL"] = "ボムで カギを あつめよう";
        block["EVENT_TIME_EXTENSION_CHEER"] = table.Cheer;
        block["EVENT_ITEM_CHARACTER_DISPLAY_MAX"] = table.KeysOnBoard;
        block["EVENT_ITEM_CHARACTERS"] = table
            .Keys.Select(key => run.Call.DescribePiece(key.Id, key.Name, key.Weight, KeyScript))
            .ToArray();
    }

    static void AddFight(EventRun run, Reply block)
    {
        var (call, stage) = (run.Call, StageOf(run));
        block["EVENT_BOSS"] = new Reply
        {
            ["HP"] = HpOf(run),
            ["HP_MAX"] = stage.Hp,
            ["ATTACK_INTERVAL_MIN"] = stage.Pause[0] * 1000,
            ["ATTACK_INTERVAL_MAX"] = stage.Pause[1] * 1000,
            ["ATTACK_HITS_MIN"] = stage.Hits[0],
            // The client's draw leaves out the upper bound.
            ["ATTACK_HITS_MAX"] = stage.Hits[1] + 1,
            ["ASSET_BUNDLE"] = $"event{run.Event.Id:D4}",
            ["ASSET"] = "boss_sheet",
        };
        StartReplies.AddItems(call, call.Master.Boss.Items);
        // A fight sets no record, which the usual texts promise.
        var tuning = (Reply)call.Reply["PUZZLE"]!;
        // Replaces texts in a map that is already in the reply. PUZZLE and MAIN_CHARACTER must
        // therefore be filled before AddToStart runs, or this fails on null.
        tuning["TIME_EXTENSION_CHEER1"] = call.Master.Boss.FightCheer;
        tuning["TIME_EXTENSION_CHEER2"] = call.Master.Boss.StrongFightCheer;
        // Each blow delays the boss. With the leader's whole points they would come so fast that it never struck back.
        var leader = (Reply)call.Reply["MAIN_CHARACTER"]!;
        // Multiplies before it divides, as these are whole numbers: 250 points at a share of 30
        // become 7500 / 100 = 75. Dividing the share first would give 0 for any share below 100.
        leader["POINT"] = (int)leader["POINT"]! * call.Master.Boss.LeaderShare / 100;
    }

    static void AddStanding(EventRun run, string when, Reply result)
    {
        result[$"{when}_ITEMS"] = AddNeeds(AddBelongings([], run), run);
        result[$"{when}_LV"] = run.Standing.Level;
        (result[$"{when}_HP"], result[$"{when}_HP_MAX"]) = (HpOf(run), StageOf(run).Hp);
    }

    static Reply AddBelongings(Reply reply, EventRun run)
    {
        // Kinds count from 0 in the standing but from 1 for the client, so kind 0 is ITEM_AMOUNT1.
        foreach (var (kind, held) in run.Standing.Keys.Index())
            reply[$"ITEM_AMOUNT{kind + 1}"] = held;
        reply["SEND_ITEM_AMOUNT"] = run.Standing.ToSend;
        return reply;
    }

    static Reply AddNeeds(Reply reply, EventRun run)
    {
        // The stage has one price for all kinds, the same number that Admit takes of each.
        for (var kind = 0; kind < run.Standing.Keys.Length; kind++)
            reply[$"NEED_POINT{kind + 1}"] = StageOf(run).Keys;
        return reply;
    }
}
