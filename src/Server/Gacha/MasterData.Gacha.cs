namespace Server.Master;

public sealed partial class MasterData
{
    public Gacha Gacha => field ??= ReadGacha();

    public IReadOnlyDictionary<int, ExchangeOffer> ExchangeOffers => field ??= ReadExchangeOffers();

    Gacha ReadGacha()
    {
        var file = Open<Gacha>("gacha.json");
        file.CheckAll<GachaLineup>(
            box => box.Ticket == 0 || Items.ContainsKey(box.Ticket),
            ".ticket",
            "there is no such item"
        );
        file.CheckAll<GachaLineup>(
            box => box.Copies.All(copies => Characters.ContainsKey(copies.Key) && copies.Value > 0),
            ".copies",
            "a box holds characters, each at least once"
        );
        file.CheckAll<GachaLineup>(
            box => box.Featured.All(id => box.Copies.ContainsKey(id) && file.Content.Greetings.ContainsKey(id)),
            ".featured",
            "a featured character is in the box and has a greeting"
        );
        return file.Content;
    }

    SortedDictionary<int, ExchangeOffer> ReadExchangeOffers()
    {
        var file = Open<ExchangeOffer[]>("gacha-exchange.json");
        file.CheckAll<Reward>(
            thing => thing.Type is ObjectType.Character or ObjectType.Item or ObjectType.Furniture,
            ".type",
            "the exchange has no page for it"
        );
        return ById(file, offer => offer.Id);
    }
}
