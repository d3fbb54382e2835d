namespace Server.Features;

/// <summary>What a player does with the characters: leader and companion, level caps, skills.</summary>
public static class CharacterController
{
    const int LastCapReached = 401;
    const int TooFewCoins = 402;
    const int TooFewTickets = 403;

    /// <summary>The tutorial asks for a new leader at one step and for a new companion at the next.</summary>
    const int LeaderStep = 110;
    const int CompanionStep = 120;
    const int StepsApart = 10;

    public static void Change(Call call)
    {
        var player = call.Player;
        var (leader, companion) = (call.Owned("CHARACTER_ID1").Id, call.Owned("CHARACTER_ID2").Id);
        if (leader == companion)
            throw new CommandFailure(ResultCode.BadValue, "リーダーとおともは別々のむにょらにしてください");
        var isStepDone =
            player.TutorialStep == LeaderStep && leader != player.Leader
            || player.TutorialStep == CompanionStep && companion != player.Companion;
        (player.Leader, player.Companion) = (leader, companion);
        if (isStepDone)
            call.Reply["TUTORIAL_STEP"] = player.TutorialStep += StepsApart;
    }

    public static void SetAppearHome(Call call) => call.Owned().IsFavourite = call.Post.Flag("APPEAR_HOME");

    public static void UpdateIsNew(Call call) => call.Owned().IsNew = false;

    public static void ReleaseMaxLV(Call call)
    {
        var (owned, levels) = (call.Owned(), call.Master.Levels);
        var cap = owned.Cap(levels);
        if (owned.HasLastCap(levels) || owned.Level(levels) < cap.Level)
            throw new CommandFailure(LastCapReached, "いまはレベルを開放できません");
        if (!call.Player.Coins.TrySpend(cap.Price))
            throw new CommandFailure(TooFewCoins, "コインが不足しています");
        owned.Released++;
        var bingo = new BingoCounter(call);
        bingo.Count(Condition.LevelCapReleased);
        bingo.Write();
        call.Reply["CHARACTER_DATA"] = call.Describe(owned);
        call.Reply["USER_SECOND_COIN"] = call.Player.Coins.AsReply();
    }

    /// <summary>Says what tickets would do; nothing is spent yet.</summary>
    public static void SkillUp(Call call)
    {
        call.Reply["CHARACTER_DATA"] = call.Describe(call.Owned());
        call.Reply["TICKET_AMOUNT"] = call.Player.Items.GetValueOrDefault(Item.SkillTicket);
        call.Reply["TICKET_EXP"] = call.Master.Levels.ExpPerSkillTicket;
    }

    public static void SkillUpResult(Call call)
    {
        var (owned, tickets) = (call.Owned(), call.Post.Int("USE_TICKET_AMOUNT", 1, int.MaxValue));
        var expPerTicket = call.Master.Levels.ExpPerSkillTicket;
        // More tickets than the last level needs would be lost.
        var needed = (owned.MissingSkillExp(call.Master) + expPerTicket - 1) / expPerTicket;
        if (tickets > needed || !call.Player.TryTake(Item.SkillTicket, tickets))
            throw new CommandFailure(TooFewTickets, "スキルカードの枚数が正しくありません");
        owned.GrowSkill(tickets * expPerTicket, call.Master);
        call.Reply.AddSkillOf(owned, call.Master);
    }

    /// <summary>The owned character that the client names.</summary>
    static OwnedCharacter Owned(this Call call, string key = "CHARACTER_ID") =>
        call.Player.Find(call.Post.Int(key, 1, int.MaxValue))
        ?? throw new CommandFailure(ResultCode.BadValue, "まだ出会っていないむにょらです");
}
