namespace Server.Features;

/// <summary>Draws characters from finite boxes, which are kept for each player.</summary>
public static partial class GachaController
{
    static readonly ResultCode SeasonOut = new(701);
    static readonly ResultCode TooFewCoins = new(702);

    const int MaxPoints = 999_999;
    const int TicketsPerDraw = 1;

    public static void GetGachaInfo(Call call)
    {
        var boxes = OpenBox.All(call).ToList();
        var featured = new Reply();
        foreach (var box in boxes)
            featured[$"{box.Id}"] = box.Lineup.Featured.Select(id => Introduce(call, id)).ToArray();
        call.Reply["GACHA_LIST"] = boxes.Select(box => Describe(call, box)).ToArray();
        call.Reply["FEATURE_LIST"] = featured;
    }

    public static void Lottery(Call call, int gachaId, bool isMulti, bool useTicket)
    {
        var (player, draws) = (call.Player, isMulti ? call.Master.Gacha.MultiAmount : 1);
        var box = OpenBox.All(call).FirstOrDefault(open => open.Id == gachaId)
            ?? throw new CommandFailure(SeasonOut, "現在開催していません\n次回の開催をお楽しみに！");
        // The client knows how much is left, so its catalogue is out of date: this code makes it fetch a new one.
        if (box.Quantity < draws)
            throw new CommandFailure(SeasonOut, "残りのむにょらが不足しています");
        Pay(call, box.Lineup, draws, useTicket);
        call.Reply["LOT_CHARACTER_LIST"] = Enumerable.Range(0, draws).Select(_ => Give(call, box.Draw())).ToArray();
        player.GachaPoints = Math.Min(player.GachaPoints + draws * box.Lineup.Points, MaxPoints);
        call.Report(Condition.GachaDrawn, draws);
        call.Reply["QUANTITY_LIST"] = box
            .Lineup.Copies.Keys.Select(id => new Reply { ["CHARACTER_ID"] = id, ["QUANTITY"] = box.LeftOf(id) })
            .ToArray();
        // A skill that is full now has no more use for copies in the other boxes.
        call.Reply["GACHA_QUANTITY_LIST"] = OpenBox
            .All(call)
            .Select(open => new Reply { ["GACHA_ID"] = open.Id, ["QUANTITY"] = open.Quantity })
            .ToArray();
        call.Reply["TICKET_AMOUNT"] = player.Items.GetValueOrDefault(box.Lineup.Ticket);
        call.Reply.AddCoins(call);
        if (player.TutorialStep == TutorialSteps.FirstDraw)
            call.Reply["TUTORIAL_STEP"] = player.TutorialStep = TutorialSteps.ChooseLeader;
    }

    static void Pay(Call call, GachaLineup lineup, int draws, bool useTicket)
    {
        if (!useTicket)
            call.SpendCoins(draws * lineup.Cost, TooFewCoins);
        else if (!call.Player.TryTake(lineup.Ticket, draws * TicketsPerDraw))
            throw new CommandFailure(TooFewCoins, "チケットが不足しています");
    }

    /// <summary>Hands a drawn character over, and describes it as it is afterwards.</summary>
    static Reply Give(Call call, int character)
    {
        var isNew = call.Player.Find(character) is null;
        call.Player.Receive(Reward.Character(character), call.Master, call.Now);
        var reply = call.Describe(call.Owned(character));
        // Here the key says whether this draw brought the character, whatever its mark in the list is.
        reply["IS_NEW"] = isNew.AsFlag();
        reply["IS_SKILL_UP"] = (!isNew).AsFlag();
        reply["RARITY"] = 1;
        return reply;
    }

    static Reply Introduce(Call call, int character) =>
        new()
        {
            ["CHARACTER_ID"] = character,
            ["NAME"] = call.Master.Characters[character].Name,
            ["MESSAGE"] = call.Master.Gacha.Greetings[character],
        };

    static Reply Describe(Call call, OpenBox box)
    {
        var (lineup, multi) = (box.Lineup, call.Master.Gacha.MultiAmount);
        return new()
        {
            ["GACHA_ID"] = box.Id,
            ["GACHA_TYPE"] = (int)lineup.Kind,
            ["COST"] = lineup.Cost,
            ["MULTI_COST"] = multi * lineup.Cost,
            ["TICKET_ITEM_ID"] = lineup.Ticket,
            ["TICKET_COST"] = TicketsPerDraw,
            ["TICKET_AMOUNT"] = call.Player.Items.GetValueOrDefault(lineup.Ticket),
            ["MULTI_AMOUNT"] = multi,
            ["NAME"] = lineup.Name,
            ["NAME_ROMA"] = lineup.Roma,
            ["URL"] = call.PictureUrl(lineup.Picture),
            ["QUANTITY"] = box.Quantity,
        };
    }
}
