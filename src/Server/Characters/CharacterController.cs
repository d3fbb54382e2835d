using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What a player does with the characters: leader and companion, level caps, skills.</summary>
public static class CharacterController
{
    static readonly ResultCode LastCapReached = new(401);
    static readonly ResultCode TooFewCoins = new(402);
    static readonly ResultCode TooFewTickets = new(403);

    public static void Change(Call call, [Posted("CHARACTER_ID1")] int leader, [Posted("CHARACTER_ID2")] int companion)
    {
        var player = call.Player;
        if (call.Owned(leader) == call.Owned(companion))
            throw new CommandFailure(ResultCode.BadValue, "リーダーとおともは\n別のむにょらにしてね");
        // The guided player may also keep the present companion.
        var isCompanionChosen = companion != player.Companion || leader == player.Leader;
        int? nextStep = player.TutorialStep switch
        {
            TutorialSteps.ChooseLeader when leader != player.Leader => TutorialSteps.ChooseCompanion,
            TutorialSteps.ChooseCompanion when isCompanionChosen => TutorialSteps.Free,
            _ => null,
        };
        (player.Leader, player.Companion) = (leader, companion);
        if (nextStep is not null)
            call.Reply["TUTORIAL_STEP"] = player.TutorialStep = nextStep.Value;
    }

    public static void SetAppearHome(Call call, int characterId, bool appearHome) =>
        call.Owned(characterId).IsFavourite = appearHome;

    public static void UpdateIsNew(Call call, int characterId) => call.Owned(characterId).IsNew = false;

    public static void ReleaseMaxLV(Call call, int characterId)
    {
        var (owned, levels) = (call.Owned(characterId), call.Master.Levels);
        var cap = owned.Cap(levels);
        if (owned.HasLastCap(levels) || owned.Level(levels) < cap.Level)
            throw new CommandFailure(LastCapReached, "今はレベルを開放できません");
        call.SpendCoins(cap.Price, TooFewCoins);
        owned.Released++;
        call.Report(Condition.LevelCapReleased);
        call.Reply["CHARACTER_DATA"] = call.Describe(owned);
    }

    /// <summary>Says what tickets would do; nothing is spent yet.</summary>
    public static void SkillUp(Call call, int characterId)
    {
        call.Reply["CHARACTER_DATA"] = call.Describe(call.Owned(characterId));
        call.Reply["TICKET_AMOUNT"] = call.Player.Items.GetValueOrDefault(Item.SkillTicket);
        call.Reply["TICKET_EXP"] = call.Master.Levels.ExpPerSkillTicket;
    }

    public static void SkillUpResult(
        Call call,
        int characterId,
        [Posted("USE_TICKET_AMOUNT"), Range(1, int.MaxValue)] int tickets
    )
    {
        var owned = call.Owned(characterId);
        var expPerTicket = call.Master.Levels.ExpPerSkillTicket;
        // More tickets than the last level needs would be lost.
        var needed = (owned.MissingSkillExp(call.Master) + expPerTicket - 1) / expPerTicket;
        if (tickets > needed || !call.Player.TryTake(Item.SkillTicket, tickets))
            throw new CommandFailure(TooFewTickets, "スキルカードの枚数が違います");
        owned.GrowSkill(tickets * expPerTicket, call.Master);
        call.Reply.AddSkillOf(owned, call.Master);
    }

    /// <summary>The owned character that the client names.</summary>
    internal static OwnedCharacter Owned(this Call call, int character) =>
        call.Player.Find(character) ?? throw new CommandFailure(ResultCode.BadValue, "まだ出会っていないむにょらです");
}
