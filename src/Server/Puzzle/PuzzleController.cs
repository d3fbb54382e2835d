namespace Server.Features;

/// <summary>Begins, prolongs and pays plays. What is needed between these is stored, so a play outlasts the server.</summary>
public sealed partial class PuzzleController(
    IEnumerable<IPlayHost> hosts,
    IEnumerable<IPlayShare> shares,
    ServerSettings settings
)
{
    /// <summary>The client names this price in its offer.</summary>
    public const int OpalsToExtend = 5;

    static readonly ResultCode TooFewOpals = new(703);
    static readonly ResultCode TooFewCoins = new(801);
    static readonly ResultCode NoHeart = new(802);
    static readonly ResultCode NoOpenPlay = new(803);
    static readonly ResultCode CannotExtend = new(804);

    /// <param name="friendId">The room's visitor, whose character leads if the play is a trial.</param>
    public void Start(
        Call call,
        PlayMode playMode,
        [Posted("BOOST{0}", BoostOffer.Count)] bool[] boosts,
        int friendId,
        int friendCharacterId
    )
    {
        var isTrial = playMode == PlayMode.Trial;
        var leader = isTrial ? Borrow(call, friendId, friendCharacterId) : call.Player.Find(call.Player.Leader)!;
        var companion = call.Player.Companion == leader.Id ? 0 : call.Player.Companion;
        var play = new OpenPlay
        {
            Token = ReplyWriter.NewLockToken(),
            Mode = playMode,
            Boosts = HasSetup(playMode) ? boosts.Index().Sum(boost => boost.Item.AsFlag() << boost.Index) : 0,
            Friend = isTrial ? friendId : 0,
            FriendCharacter = isTrial ? friendCharacterId : 0,
            Kinds = BoardCast.Choose(call, leader.Id, companion),
            Companion = companion,
            Since = call.Now,
        };
        Admit(call, playMode);
        TakeBoosts(call, play);
        call.Player.Play = play;
        call.Envelope["CL_TOKEN"] = play.Token;
        StartReplies.AddPlayer(call);
        StartReplies.AddCast(call, play, leader);
        StartReplies.AddTuning(call);
        StartReplies.AddItems(call, call.Master.Puzzle.Items);
        foreach (var share in shares)
            share.AddToStart(call, play);
    }

    public static void ExtendTime(Call call)
    {
        if (call.Player.Play is not { IsExtended: false, Mode: PlayMode.Normal or PlayMode.Boss } play)
            throw new CommandFailure(CannotExtend, "このプレイは延長できません");
        call.SpendOpals(OpalsToExtend, TooFewOpals);
        play.IsExtended = true;
    }

    /// <summary>In a developer's world any figure goes, since the debug panel can make a play yield anything.</summary>
    public void End(Call call, PlayReport report)
    {
        if (call.Player.Play is not { Mode: not PlayMode.Versus } play || play.Token != call.LockToken)
            throw new CommandFailure(NoOpenPlay, "プレイの記録が見つかりません");
        report.RefuseUnlessOf(play);
        if (!settings.Developer)
            report.RefuseIfAbsurd();
        report = report.Bounded();
        call.Player.Play = null;
        new Payout(call, play, report).Pay();
        // With the pay: a game that is closed before it can save the step would otherwise be led into the same play again.
        if (play.Mode == PlayMode.Tutorial)
            call.ReachTutorialStep(TutorialSteps.LessonsDone);
        foreach (var share in shares)
            share.AddToEnd(call, play, report);
    }

    /// <summary>Only a setup shows what boosts cost, so other plays take none.</summary>
    static bool HasSetup(PlayMode mode) => mode is PlayMode.Normal or PlayMode.Trial;

    static OwnedCharacter Borrow(Call call, int friend, int character) =>
        call.Friends.Need(friend).Find(character)
        ?? throw CommandFailure.BadKey("FRIEND_CHARACTER_ID", "is none of the friend's");

    static void TakeBoosts(Call call, OpenPlay play)
    {
        var price = 0;
        foreach (var boost in play.BoostsOf(call.Master.Puzzle))
            price += call.Player.TryTake(boost.Item, 1) ? 0 : boost.Price;
        if (price > 0)
            call.SpendCoins(price, TooFewCoins);
    }

    /// <summary>Takes what a play of the mode costs. A lesson is free.</summary>
    void Admit(Call call, PlayMode mode)
    {
        if (mode is PlayMode.Normal or PlayMode.Trial)
        {
            if (!call.Player.Hearts.TrySpend(call.Now))
                throw new CommandFailure(NoHeart, "ハートが不足しています");
        }
        else if (mode != PlayMode.Tutorial)
        {
            hosts.Single(host => host.Mode == mode).Admit(call);
        }
    }
}
