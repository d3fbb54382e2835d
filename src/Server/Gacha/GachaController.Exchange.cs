namespace Server.Features;

public static partial class GachaController
{
    static readonly ResultCode TooFewPoints = new(704);

    /// <summary>The balance of points and what it buys. A character whose skill is full is left out.</summary>
    public static void GetExchangeInfo(Call call)
    {
        call.Reply["GACHA_POINT"] = call.Player.GachaPoints;
        call.Reply["EXCHANGE_LIST"] = call
            .Master.ExchangeOffers.Values.Where(offer =>
                offer.Thing.Type != ObjectType.Character || call.Player.HasUseFor(offer.Thing, call.Master)
            )
            .Select(offer => Describe(call, offer))
            .ToArray();
    }

    public static void PointExchange(Call call, int exchangeId)
    {
        var player = call.Player;
        if (
            !call.Master.ExchangeOffers.TryGetValue(exchangeId, out var offer)
            || !call.Player.HasUseFor(offer.Thing, call.Master)
        )
            throw new CommandFailure(SeasonOut, "これはもう交換できません");
        if (player.GachaPoints < offer.Points)
            throw new CommandFailure(TooFewPoints, "ポイントが不足しています");
        player.GachaPoints -= offer.Points;
        player.Receive(offer.Thing, call.Master, call.Now);
        call.Reply["GACHA_POINT"] = player.GachaPoints;
        var (key, received) = offer.Thing.Type switch
        {
            ObjectType.Character => ("CHARACTER", call.Describe(call.Owned(offer.Thing.Id))),
            ObjectType.Item => ("ITEM", PlayerReplies.Item(call, offer.Thing.Id)),
            _ => ("FURNITURE", FurnitureReplies.Piece(call, call.Master.Furniture[offer.Thing.Id])),
        };
        call.Reply[key] = received;
    }

    static Reply Describe(Call call, ExchangeOffer offer)
    {
        var (master, id) = (call.Master, offer.Thing.Id);
        var reply = offer.Thing.AsReply();
        reply["EXCHANGE_ID"] = offer.Id;
        reply["POINT"] = offer.Points;
        (reply["NAME"], reply["DETAIL"]) = offer.Thing.Type switch
        {
            ObjectType.Character => (master.Characters[id].Name, master.Characters[id].Detail),
            ObjectType.Item => (master.Items[id].Name, master.Items[id].Detail),
            _ => (master.Furniture[id].Name, master.Furniture[id].Detail),
        };
        // The client has its own record of an owned character; any other is shown as it would arrive.
        if (offer.Thing.Type == ObjectType.Character && call.Player.Find(id) is null)
            reply["CHARACTER_DATA"] = call.Describe(new OwnedCharacter { Id = id });
        return reply;
    }
}
